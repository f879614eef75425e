import { createCommand, type NodeKey } from "lexical";
import type { IconComponent } from "@/icons/icon-component";
import type { SkillChip } from "./skill-chip";

export interface ChipMenuRequest {
  nodeKey: NodeKey;
  /** Where the chip is on the screen. */
  rect: DOMRect;
  payload: SkillChip;
  icon: IconComponent;
}

/** Offers other items for a chip. */
export const openChipMenuCommand = createCommand<ChipMenuRequest>("openChipMenuCommand");

/** Writes a slash at the end of the text and opens the command menu. */
export const openSlashMenuCommand = createCommand<void>("openSlashMenuCommand");
