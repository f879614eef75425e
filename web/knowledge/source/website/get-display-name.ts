import { upperFirst } from "es-toolkit";

/** Writes a name that was taken from a URL, such as "gift-cards", as words. */
export const getDisplayName = (name: string): string =>
  upperFirst(/\s/.test(name) ? name.trim() : name.replace(/[-_]+/g, " ").trim()) || "Other pages";
