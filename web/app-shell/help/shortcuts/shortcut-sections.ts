import type { EnvironmentFlag } from "@/services/flags/environment-flags.instance";

export interface ShortcutItem {
  label: string;
  /** Alternative combinations, each a list of keys. */
  mac: string[][];
  other: string[][];
  flag?: EnvironmentFlag;
}

export interface ShortcutSection {
  title: string;
  items: ShortcutItem[];
  flag?: EnvironmentFlag;
}

const everywhere = (label: string, ...combinations: string[][]): ShortcutItem => ({
  label,
  mac: combinations,
  other: combinations,
});

/** The platform's own modifier: Command on macOS, Ctrl elsewhere. */
const withModifier = (label: string, ...keys: string[]): ShortcutItem => ({
  label,
  mac: [["Command", ...keys]],
  other: [["Ctrl", ...keys]],
});

const withAlt = (label: string, key: string): ShortcutItem => ({
  label,
  mac: [["Option", key]],
  other: [["Alt", key]],
});

export const SHORTCUT_SECTIONS: ShortcutSection[] = [
  {
    title: "General",
    items: [
      withModifier("Search", "K"),
      everywhere("Show keyboard shortcuts", ["?"]),
      everywhere("Pin or unpin the navigation", ["["]),
      everywhere("Show or hide details", ["]"]),
    ],
  },
  {
    title: "Inbox",
    items: [
      withAlt("Next conversation", "↓"),
      withAlt("Previous conversation", "↑"),
      withModifier("Pick from queue", "Shift", "G"),
      withModifier("Add a filter", "Shift", "F"),
      withModifier("Open details", "."),
      withModifier("Open Copilot", "/"),
      withModifier("Add a tag", "Shift", "L"),
    ],
  },
  {
    title: "Messages",
    items: [
      everywhere("Insert a canned response", ["#"]),
      withModifier("Refine the text", "J"),
      withModifier("Switch between message and note", "M"),
      withModifier("Attach a file", "U"),
      withModifier("Run a skill", ";"),
    ],
  },
];

/** The shortcuts whose label, or whose section's title, contains the text. */
export function filterShortcutSections(
  sections: ShortcutSection[],
  search: string,
  isEnabled: (flag: EnvironmentFlag) => boolean,
): ShortcutSection[] {
  const wanted = search.trim().toLocaleLowerCase();
  const contains = (text: string) => text.toLocaleLowerCase().includes(wanted);
  const isOn = ({ flag }: { flag?: EnvironmentFlag }) => !flag || isEnabled(flag);
  return sections
    .filter(isOn)
    .map((section) => ({
      ...section,
      items: section.items.filter((item) => isOn(item) && (contains(item.label) || contains(section.title))),
    }))
    .filter(({ items }) => items.length > 0);
}
