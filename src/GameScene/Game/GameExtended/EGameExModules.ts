/** The modules that every extended game can be configured with. */
export const EGameExModules = Object.freeze({
  gem_PopupStartFreeSpin: 1,
  gem_PopupEndFreeSpin: 2,
  gem_PopupExtraFreeSpin: 3,
  gem_ProgressivePanel: 4,
  gem_SetupSpinSpeed: 5,
  gem_BetTooltipPlaceholder: 6,
  gem_IsProportionalScaleVertical: 7,
  gem_InfoWinBoxLabel: 8,
  gem_DynamicPaytable: 9,
  gem_PlayWelcomeSound: 10,
} as const);
