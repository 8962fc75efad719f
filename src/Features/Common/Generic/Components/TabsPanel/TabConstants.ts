// The names of the looks of tabs in the art.

export const TabPosition = { FIRST: "first", MIDDLE: "middle", LAST: "last" } as const;
export type TabPosition = (typeof TabPosition)[keyof typeof TabPosition];

export const TabSide = { LEFT: "left", CENTER: "center", RIGHT: "right" } as const;
export type TabSide = (typeof TabSide)[keyof typeof TabSide];

export const TabState = { ACTIVE: "on", INACTIVE: "off", DISABLED: "dis" } as const;
export type TabState = (typeof TabState)[keyof typeof TabState];
