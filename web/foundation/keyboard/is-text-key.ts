import { getLatinLetter } from "./keyboard-keys";
import { isMacOS } from "./platform";

/** A key that writes nothing has a name, such as "Enter". One that writes may stand for two letters, as in Arabic. */
const NAME = /^[A-Z][A-Za-z0-9]+$/;

/** Whether the key stands for a character, alone or in a chord. */
export const isCharacterKey = ({ key }: KeyboardEvent): boolean => !NAME.test(key);

/** Whether the key writes a character where there is a text field. */
export const isTextKey = (event: KeyboardEvent): boolean =>
  // Some systems report AltGr as Ctrl with Alt. On a Mac, Alt alone writes characters; elsewhere it opens menus.
  isCharacterKey(event) && !event.metaKey && (isMacOS ? !event.ctrlKey : event.ctrlKey === event.altKey);

/** Whether the key writes or pastes something where there is a text field. */
export const isInputKey = (event: KeyboardEvent): boolean =>
  isTextKey(event) || ((event.ctrlKey || event.metaKey) && getLatinLetter(event) === "V");
