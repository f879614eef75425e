import { BASENAME } from "./strip-basename";

let isRestarting = false;

/** Starts the application anew, without asking whether to stay for unsaved changes. */
export function restartPage(): void {
  isRestarting = true;
  location.replace(`${BASENAME}/`);
}

export const isPageRestarting = () => isRestarting;
