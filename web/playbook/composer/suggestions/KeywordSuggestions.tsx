/*
 * Shows a row of suggested triggers or actions while the caret stands where the sentence goes on
 * with one. Each editor update runs the detection again and stores the point found, and the stage
 * of that point selects the keys and the title. Choosing an item detects once more inside the
 * update, then inserts the chip at the end of the text. The turn counts the points found and is
 * passed on to vary the selection.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $createTextNode, $getRoot, HISTORY_PUSH_TAG } from "lexical";
import { useEffect, useState } from "react";
import { PromptTag, type PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import { Text } from "@/design-system/text/Text";
import { $createCommandChip } from "../CommandChipNode";
import type { CatalogueItem } from "../composer-insert";
import { getItemIcon, toSkillChip } from "../skill-chip";
import { useCatalogueItems } from "../use-catalogue-items";
import { $detectKeywordSuggestion, isSamePoint, type KeywordSuggestionPoint } from "./detect-keyword-suggestion";
import styles from "./keyword-suggestions.module.css";
import { selectSuggestions } from "./suggested-items";

const TITLES = { trigger: "Pick a trigger", "first-action": "Pick an action", "next-action": "Add an action" };
/**
 * The starting turn is random, from 0 to 9, so the first suggestions differ between mounts.
 */
const FIRST_TURNS = 10;

interface KeywordSuggestionsProps {
  allowTrigger: boolean;
  triggerKeys: readonly string[];
  taskKeys: readonly string[];
}

/** Offers the next trigger or action where the sentence goes on with one. */
export function KeywordSuggestions({ allowTrigger, triggerKeys, taskKeys }: KeywordSuggestionsProps) {
  const [editor] = useLexicalComposerContext();
  const catalogue = useCatalogueItems();
  const [{ point, turn }, setState] = useState(() => ({
    point: null as KeywordSuggestionPoint | null,
    turn: Math.floor(Math.random() * FIRST_TURNS),
  }));

  useEffect(() => {
    const evaluate = () => {
      // The turn grows only when a new point appears. From 4 it goes to 5 at a point, stays 5
      // while that point lasts or disappears, and is 6 at the next.
      const next = editor.getEditorState().read(() => $detectKeywordSuggestion(allowTrigger));
      setState((state) =>
        isSamePoint(state.point, next) ? state : { point: next, turn: next ? state.turn + 1 : state.turn },
      );
    };
    // The listener hears only later updates, so the present text is checked at once.
    evaluate();
    return editor.registerUpdateListener(evaluate);
  }, [editor, allowTrigger]);

  function choose({ key, ...item }: CatalogueItem): void {
    editor.update(
      () => {
        // Detected again because the text may have changed since the render. The fresh prefix
        // counts: a space typed after "then" changes it from " " to "" while the point stays the
        // same.
        const current = $detectKeywordSuggestion(allowTrigger);
        if (!current || !isSamePoint(current, point)) return;
        const chip = $createCommandChip(toSkillChip(key, item));
        const prefix = current.prefix ? [$createTextNode(current.prefix)] : [];
        // A point exists only at the end of the text, so the chip belongs there. The space after
        // it lets the user type on.
        $getRoot()
          .selectEnd()
          .insertNodes([...prefix, chip, $createTextNode(" ")]);
      },
      { tag: HISTORY_PUSH_TAG },
    );
    editor.focus();
  }

  if (!point) return null;
  const { stage } = point;
  const items = selectSuggestions(catalogue, stage === "trigger" ? triggerKeys : taskKeys, stage, turn);
  if (items.length === 0) return null;
  // The turn as key makes React build the row anew for each new point.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out in one line.
    <div key={turn} role="group" aria-label={TITLES[stage]} className={styles.suggestions}>
      <Text size="xs" textWrap="nowrap" className={styles.title}>
        {TITLES[stage]}
      </Text>
      {items.map((item) => {
        const chip = toSkillChip(item.key, item);
        return (
          <button key={item.key} type="button" className={styles.suggestion} onClick={() => choose(item)}>
            <PromptTag interactive value={chip.label} color={chip.color as PromptTagColor} icon={getItemIcon(chip)} />
          </button>
        );
      })}
    </div>
  );
}
