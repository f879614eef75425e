/*
 * Offers a menu of refinements and a one-click grammar correction for the selected text. The
 * caller owns the menu's open state and does the refining. On either route `onStart` runs before
 * `onRefine`, which gets the chosen option.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Sparkles } from "@/icons/lib/Sparkles";
import { toSubmenuOptions } from "../toolbar/toolbar-menu";
import styles from "./refinement.module.css";
import { GRAMMAR_OPTION, type RefinementOption, toRefinementMenuOptions } from "./refinement-options";

interface SelectionRefineActionsProps {
  /**
   * The menu still opens when this is set, but holds only a disabled notice; the grammar button is
   * disabled outright.
   */
  isOverLimit: boolean;
  isMenuOpen: boolean;
  setIsMenuOpen: (isOpen: boolean) => void;
  /** Called before the menu opens or the grammar is corrected, while the editor still has its selection. */
  onStart: () => void;
  /**
   * A menu choice can come long after its `onStart`, and closing the menu without choosing means
   * that this is never called for it.
   */
  onRefine: (option: RefinementOption) => void;
}

/** The AI tools that lead the bar above selected text. */
export function SelectionRefineActions(props: SelectionRefineActionsProps) {
  const { isOverLimit, isMenuOpen, setIsMenuOpen, onStart, onRefine } = props;
  return (
    <>
      <ActionMenu
        aria-label="Refine text"
        placement="top-start"
        portal
        visible={isMenuOpen}
        onOpen={() => {
          // Has to precede the state change, because an open menu can take the focus, and with it
          // the selection, from the editor.
          onStart();
          setIsMenuOpen(true);
        }}
        onClose={() => setIsMenuOpen(false)}
        options={toSubmenuOptions(toRefinementMenuOptions({ isOverLimit, onSelect: onRefine }))}
        triggerRenderer={
          <Button kind="plain" size="sm" icon={Sparkles} aria-label="Refine text">
            Refine
          </Button>
        }
      />
      <hr className={styles.separator} aria-orientation="vertical" />
      <Button
        kind="plain"
        size="sm"
        icon={GRAMMAR_OPTION.icon}
        aria-label={GRAMMAR_OPTION.label}
        tooltipContent={GRAMMAR_OPTION.label}
        tooltipProps={{ placement: "top" }}
        disabled={isOverLimit}
        onClick={() => {
          // No menu has opened on this route, so the button makes the `onStart` call itself.
          onStart();
          onRefine(GRAMMAR_OPTION);
        }}
      />
      <hr className={styles.separator} aria-orientation="vertical" />
    </>
  );
}
