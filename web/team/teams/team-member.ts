import type { PickerOption } from "@/design-system/picker/picker.types";

/** A teammate or bot as the screens of both kinds of teams show them. */
export interface TeamMember {
  /** What teams know them by: the e-mail address in lower case, a bot's id, or a help-desk agent's id. */
  id: string;
  name: string;
  /** Bots have neither. */
  accountId?: string;
  email?: string;
  avatar?: string;
  /** What kind of bot it is. */
  botLabel?: "AI Agent" | "Mirrowe";
}

export const sortByName = <Member extends { name: string }>(members: readonly Member[]): Member[] =>
  [...members].sort((a, b) => a.name.localeCompare(b.name));

export const toMemberOption = ({ id, name, email, botLabel, avatar }: TeamMember): PickerOption => ({
  key: id,
  name,
  secondaryText: email ?? botLabel,
  avatar: { type: avatar ? "image" : "text", src: avatar, text: name, shape: "circle", size: "sm" },
});

export function matchesSearch(query: string, ...texts: (string | undefined)[]): boolean {
  return texts.some((text) => text?.toLowerCase().includes(query.toLowerCase()));
}

export const MEMBER_PICKER_PROPS = {
  labelText: "Select teammates",
  placeholder: "Enter name or email",
  selectAllOptionText: "Select all",
  searchMode: "always",
  floatingStrategy: "fixed",
  clearSearchAfterSelection: true,
  listFullWidth: true,
} as const;
