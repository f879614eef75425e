import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useLexicalNodeSelection } from "@lexical/react/useLexicalNodeSelection";
import type { NodeKey } from "lexical";
import { type MouseEvent, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { PromptTag, type PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import { HideTooltipsContext } from "@/design-system/tooltip/hide-tooltips-context";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { catalogueItemQuery } from "@/services/workflows/items.get";
import styles from "./composer.module.css";
import { openChipMenuCommand } from "./composer-commands";
import { getItemIcon, type SkillChip, toSkillChip } from "./skill-chip";

const TOOLTIP_DELAY = 600;

/** The tag that stands for a trigger or an action. A click offers to exchange it. */
export function CommandChip({ nodeKey, chip }: { nodeKey: NodeKey; chip: SkillChip }) {
  const [editor] = useLexicalComposerContext();
  const [isSelected] = useLexicalNodeSelection(nodeKey);
  // Until the pointer has left the chip, its menu stays free of the tooltip.
  const [isClicked, setIsClicked] = useState(false);
  const { data: item } = catalogueItemQuery.useQuery(chip.itemKey, { enabled: false });
  const icon = getItemIcon(item ? toSkillChip(chip.itemKey, item) : chip);

  function openMenu({ currentTarget }: MouseEvent): void {
    setIsClicked(true);
    const rect = currentTarget.getBoundingClientRect();
    editor.dispatchCommand(openChipMenuCommand, { nodeKey, rect, payload: chip, icon });
  }

  return (
    <HideTooltipsContext value={isClicked}>
      <Tooltip
        kind="invert"
        floatingStrategy="fixed"
        portal
        hoverOnDelay={TOOLTIP_DELAY}
        triggerAs="span"
        triggerRenderer={
          // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: for the keyboard, a chip is a character of the text; "/" inserts another one.
          <span
            onMouseDown={(event) => event.preventDefault()}
            onMouseLeave={() => setIsClicked(false)}
            onClick={openMenu}
          >
            <PromptTag
              interactive
              value={chip.label}
              color={chip.color as PromptTagColor}
              icon={icon}
              className={classNames(styles.chip, isSelected && styles["chip--selected"])}
            />
          </span>
        }
      >
        {chip.kind === "trigger" ? "This is trigger" : "This is action"}
      </Tooltip>
    </HideTooltipsContext>
  );
}
