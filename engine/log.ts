/** The engine's log. */
export interface LogOperations {
  LOG(text: string): void;
  LOG_ERROR(text: string): void;
}
