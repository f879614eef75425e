import type { ActionMenuOption } from "./action-menu.types";

export interface ActionMenuSectionData {
  /** Absent before the first header. */
  header?: ActionMenuOption;
  items: ActionMenuOption[];
}

/** Each header opens a group of the entries up to the next one. */
export function buildSections(options: readonly ActionMenuOption[]): ActionMenuSectionData[] {
  const sections: ActionMenuSectionData[] = [];
  for (const option of options) {
    if (option.groupHeader) sections.push({ header: option, items: [] });
    else if (sections.length === 0) sections.push({ items: [option] });
    else sections.at(-1)?.items.push(option);
  }
  return sections;
}
