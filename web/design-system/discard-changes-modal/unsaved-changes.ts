import { isPageRestarting } from "@/foundation/links/restart-page";

let editorCount = 0;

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

/** Whether anything on the page would be lost with it. */
export const hasUnsavedChanges = (): boolean => editorCount > 0;
