const SECTION = /^\/(team|ai-agents)(\/|$)/;
const ROOTS = ["/team", "/team/ai-agents", "/ai-agents"];

/** Whether the path is a page of the teammates or the AI agents, which are one section, and not its first page. */
export function isInsideTeamSection(path: string): boolean {
  const page = path.replace(/[?#].*$/, "").replace(/\/+$/, "");
  return SECTION.test(path) && !ROOTS.includes(page);
}
