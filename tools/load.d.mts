/** Loads a module with all that it imports as they are now, and names the project's files among them. */
export function loadFresh<Module>(file: string): Promise<{ module: Module; files: string[] }>;
export function loadTool<Module>(file: string): Promise<Module>;
