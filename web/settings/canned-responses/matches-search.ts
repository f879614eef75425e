/** Whether each word of the search occurs in the texts. A leading "#" is ignored. */
export function matchesSearch(search: string, texts: string[]): boolean {
  const haystack = texts.join(" ").toLowerCase();
  return search
    .toLowerCase()
    .split(/\s+/)
    .every((word) => haystack.includes(word.replace(/^#/, "")));
}
