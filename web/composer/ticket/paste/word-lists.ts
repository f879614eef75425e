/**
 * Word copies a list as paragraphs that begin with their bullet or number. Turns them into a list again, except for
 * numbers that a new list would change.
 */
export function restoreWordLists(page: Document): void {
  let list: Element | undefined;
  for (const marker of page.querySelectorAll("[style*='mso-list:Ignore']")) {
    const paragraph = marker.closest("p");
    if (!paragraph) continue;
    const label = marker.textContent.trim();
    const name = /[.)]$/.test(label) ? "ol" : "ul";
    if (list?.localName !== name || list.nextElementSibling !== paragraph) list = page.createElement(name);
    if (name === "ol" && Number.parseInt(label, 10) !== list.children.length + 1) continue;
    if (!list.isConnected) paragraph.before(list);
    marker.remove();
    const item = page.createElement("li");
    item.append(...paragraph.childNodes);
    list.append(item);
    paragraph.remove();
  }
}
