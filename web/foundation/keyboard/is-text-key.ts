import { isMacOS } from "./platform";

/** Whether the key writes a character where there is a text field. */
export const isTextKey = ({ key, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean =>
  // Some systems report AltGr as Ctrl with Alt. On a Mac, Alt alone writes characters; elsewhere it opens menus.
  key.length === 1 && !metaKey && (isMacOS ? !ctrlKey : ctrlKey === altKey);
