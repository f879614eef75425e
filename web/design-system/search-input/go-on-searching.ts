import { goOnToField } from "../focus/typing-place";

/** Call this after a button below the results has emptied the page's search: another one mostly follows. */
export function goOnSearching(): void {
  const field = document.querySelector<HTMLElement>('main input[type="search"]');
  if (field) goOnToField(field);
}
