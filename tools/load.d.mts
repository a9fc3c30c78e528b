import type { Plugin } from 'vite';

/** Returns a plugin that adds all files of the project that are part of a build to a set. */
export function noteFiles(files: Set<string>): Plugin;
/** Loads a module and all its imports in their current state. Also returns the project's files among them. */
export function loadFresh<Module>(file: string): Promise<{ module: Module; files: string[] }>;
/** Loads a module in its current state. */
export function loadTool<Module>(file: string): Promise<Module>;
