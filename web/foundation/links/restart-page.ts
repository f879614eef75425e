import { BASENAME } from "./strip-basename";

let isRestarting = false;

/** Starts the application anew, without asking whether to stay for unsaved changes. Several requests may want that at once. */
export function restartPage(): void {
  if (isRestarting) return;
  isRestarting = true;
  location.replace(`${BASENAME}/`);
}

export const isPageRestarting = () => isRestarting;
