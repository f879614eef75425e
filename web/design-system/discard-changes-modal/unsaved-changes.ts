import { isPageRestarting } from "@/foundation/links/restart-page";

let editorCount = 0;
let dialogCount = 0;

const askFirst = (event: BeforeUnloadEvent) => isPageRestarting() || event.preventDefault();

/** Lets the browser ask before the page is left. Returns a function that ends it. */
export function holdPage(): () => void {
  editorCount += 1;
  addEventListener("beforeunload", askFirst);
  return () => {
    editorCount -= 1;
    if (editorCount === 0) removeEventListener("beforeunload", askFirst);
  };
}

/**
 * For a dialog's input, also while it is being saved: the save may lead to another page, but until it has succeeded the
 * input would be lost with this one. Returns a function that ends it.
 */
export function holdInput(): () => void {
  dialogCount += 1;
  return () => {
    dialogCount -= 1;
  };
}

/** Whether anything on the page would be lost with it. */
export const hasUnsavedChanges = (): boolean => editorCount + dialogCount > 0;
