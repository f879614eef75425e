/** Puts the current user first, marked "(You)", and sorts the other picker items by name. */
export function pinCurrentUserAndSort<Item extends { name: string; secondaryText?: unknown }>(
  items: readonly Item[],
  currentEmail: string,
): Item[] {
  // The chat service lowercases the e-mail address that the account keeps as it was typed.
  const isCurrentUser = ({ secondaryText }: Item) =>
    typeof secondaryText === "string" && secondaryText.toLowerCase() === currentEmail.toLowerCase();
  return items
    .map((item) => (isCurrentUser(item) ? { ...item, name: `${item.name} (You)` } : item))
    .sort((a, b) => Number(isCurrentUser(b)) - Number(isCurrentUser(a)) || a.name.localeCompare(b.name));
}
