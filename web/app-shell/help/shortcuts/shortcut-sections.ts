/*
 * Holds the list of keyboard shortcuts that can be shown to the user, grouped in titled sections,
 * and narrows it by feature flags and search text. Entries made with `toItem` take their keys from
 * `BUILT_IN_SHORTCUTS`, while the search and help entries spell theirs out. The filter takes the
 * sections and the flag check as arguments, so it holds no state and leaves the shared list
 * unchanged.
 */
import { getKeyNames } from "@/foundation/keyboard/shortcut-registry";
import { BUILT_IN_SHORTCUTS, ShortcutName } from "@/foundation/keyboard/shortcuts";
import type { EnvironmentFlag } from "@/services/flags/environment-flags.instance";

export interface ShortcutItem {
  label: string;
  /** Alternative combinations, each a list of keys. */
  mac: string[][];
  other: string[][];
  /**
   * Without a flag, only the search decides whether the item is listed.
   */
  flag?: EnvironmentFlag;
}

export interface ShortcutSection {
  title: string;
  items: ShortcutItem[];
  flag?: EnvironmentFlag;
}

/**
 * Gives one combination per platform, hence the single list inside the outer one.
 */
const toItem = (label: string, name: ShortcutName): ShortcutItem => ({
  label,
  mac: [getKeyNames(BUILT_IN_SHORTCUTS[name].macos, true)],
  other: [getKeyNames(BUILT_IN_SHORTCUTS[name].other, false)],
});

export const SHORTCUT_SECTIONS: ShortcutSection[] = [
  {
    title: "General",
    items: [
      { label: "Search", mac: [["Command", "K"]], other: [["Control", "K"]] },
      { label: "Show keyboard shortcuts", mac: [["?"]], other: [["?"]] },
      toItem("Pin or unpin the navigation", ShortcutName.ToggleSideNavigationPin),
      toItem("Show or hide details", ShortcutName.ToggleDetailsPanel),
    ],
  },
  {
    title: "Inbox",
    items: [
      toItem("Next conversation", ShortcutName.NextEntity),
      toItem("Previous conversation", ShortcutName.PreviousEntity),
      toItem("Pick from queue", ShortcutName.PickFromQueue),
      toItem("Add a filter", ShortcutName.AddFilter),
      toItem("Open details", ShortcutName.OpenDetails),
      toItem("Open Copilot", ShortcutName.OpenCopilotDetails),
      toItem("Add a tag", ShortcutName.TagEntity),
    ],
  },
  {
    title: "Messages",
    items: [
      toItem("Insert a canned response", ShortcutName.InsertCannedResponse),
      toItem("Refine the text", ShortcutName.RefineText),
      toItem("Switch between message and note", ShortcutName.ToggleEditorMode),
      toItem("Attach a file", ShortcutName.AddAttachment),
      toItem("Run a skill", ShortcutName.RunSkills),
    ],
  },
];

/** The shortcuts whose label, or whose section's title, contains the text. */
export function filterShortcutSections(
  sections: ShortcutSection[],
  search: string,
  isEnabled: (flag: EnvironmentFlag) => boolean,
): ShortcutSection[] {
  // A blank search becomes an empty text, which every label contains, so nothing is filtered out
  // by it.
  const wanted = search.trim().toLocaleLowerCase();
  const contains = (text: string) => text.toLocaleLowerCase().includes(wanted);
  const isOn = ({ flag }: { flag?: EnvironmentFlag }) => !flag || isEnabled(flag);
  // A section that is off hides its items whatever their own flags say. With all flags on, "inbox"
  // matches a title and keeps that section's seven items, while "tag" keeps only "Add a tag".
  // Sections left empty are dropped.
  return sections
    .filter(isOn)
    .map((section) => ({
      ...section,
      items: section.items.filter((item) => isOn(item) && (contains(item.label) || contains(section.title))),
    }))
    .filter(({ items }) => items.length > 0);
}
