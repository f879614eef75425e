/*
 * Draws one trigger or action inside the prompt and asks for the menu that exchanges it. A click
 * and the Enter key both end in the same command, which carries the chip, its icon and its place
 * on the screen to whatever opens the menu. The chip itself changes nothing in the text.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useLexicalNodeSelection } from "@lexical/react/useLexicalNodeSelection";
import { $getNodeByKey, $getSelection, COMMAND_PRIORITY_HIGH, KEY_ENTER_COMMAND, type NodeKey } from "lexical";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { PromptTag, type PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import { HideTooltipsContext } from "@/design-system/tooltip/hide-tooltips-context";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { catalogueItemQuery } from "@/services/workflows/items.get";
import styles from "./composer.module.css";
import { openChipMenuCommand } from "./composer-commands";
import { getItemIcon, type SkillChip, toSkillChip } from "./skill-chip";

const TOOLTIP_DELAY = 600;

/** The tag that stands for a trigger or an action. A click, or Enter while it alone is selected, offers to exchange it. */
export function CommandChip({ nodeKey, chip }: { nodeKey: NodeKey; chip: SkillChip }) {
  const [editor] = useLexicalComposerContext();
  const [isSelected] = useLexicalNodeSelection(nodeKey);
  // Until the pointer has left the chip, its menu stays free of the tooltip.
  const [isClicked, setIsClicked] = useState(false);
  // The query is disabled, so drawing a chip asks for nothing itself. Item data that is already
  // there decides the icon; otherwise the chip's own fields do.
  const { data: item } = catalogueItemQuery.useQuery(chip.itemKey, { enabled: false });
  const icon = getItemIcon(item ? toSkillChip(chip.itemKey, item) : chip);

  const element = useRef<HTMLSpanElement>(null);

  function openMenu(): void {
    const rect = element.current?.getBoundingClientRect();
    // The place is measured at the moment of opening, because the chip moves as the text around it
    // changes.
    if (rect) editor.dispatchCommand(openChipMenuCommand, { nodeKey, rect, payload: chip, icon });
  }

  // Sees the current selection state on each key press, although the command is registered just
  // once per editor.
  const openByEnter = useEffectEvent((event: KeyboardEvent | null) => {
    const selection = $getSelection();
    // A chip inside a wider selection also counts as selected. Comparing the selected text with
    // the chip's own token rules that out.
    const isOnlyChip = isSelected && selection?.getTextContent() === $getNodeByKey(nodeKey)?.getTextContent();
    if (event?.shiftKey || !isOnlyChip) return false;
    event?.preventDefault();
    openMenu();
    // Marks Enter as handled, so the composer's own handler, which has a lower priority, doesn't
    // submit the prompt as well.
    return true;
  });
  useEffect(
    () => editor.registerCommand(KEY_ENTER_COMMAND, (event) => openByEnter(event), COMMAND_PRIORITY_HIGH),
    [editor],
  );

  // Preventing the default of the mouse press keeps the browser from moving the focus or the caret
  // when a chip is clicked.
  return (
    <HideTooltipsContext value={isClicked}>
      <Tooltip
        kind="invert"
        floatingStrategy="fixed"
        portal
        hoverOnDelay={TOOLTIP_DELAY}
        triggerAs="span"
        triggerRenderer={
          // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: for the keyboard, a chip is a character of the text.
          <span
            ref={element}
            onMouseDown={(event) => event.preventDefault()}
            onMouseLeave={() => setIsClicked(false)}
            onClick={() => {
              setIsClicked(true);
              openMenu();
            }}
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
