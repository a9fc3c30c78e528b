import type { Plugin } from 'vite';

/** A plugin that adds the project's files behind a build to a set. */
export function noteFiles(files: Set<string>): Plugin;
/** Loads a module with all that it imports as they are now, and names the project's files among them. */
export function loadFresh<Module>(file: string): Promise<{ module: Module; files: string[] }>;
/** Loads a tool: the module alone. */
export function loadTool<Module>(file: string): Promise<Module>;
