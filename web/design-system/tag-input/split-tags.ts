/** These keys end the tag that is being typed. */
export const tagCommitKeys = ["Enter", " ", ";", ","];
export const tagRemovalKeys = ["Backspace", "Delete"];

/** The values of a text that was typed or pasted. */
export function splitTags(text: string, preserveSpaces: boolean): string[] {
  return text
    .split(preserveSpaces ? /[;,\t\r\n]+/ : /[;,\s]+/)
    .map((value) => value.trim())
    .filter(Boolean);
}
