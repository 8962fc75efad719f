/** Whether all values of an init parameter have to be true, or one of them, for `GetInitParamAsBool` to return true. */
export const eInitParamCondition = { AND: 0, OR: 1 } as const;
