export const publicModules: string[];
export const target: string[];
