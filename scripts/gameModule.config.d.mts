export const publicModules: string[];
