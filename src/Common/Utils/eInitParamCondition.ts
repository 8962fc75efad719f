/** How the values of an init parameter join into one truth value. */
export const eInitParamCondition = { AND: 0, OR: 1 } as const;
