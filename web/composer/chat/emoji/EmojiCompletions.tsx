/*
 * Lists emoji for the name being typed and replaces the typed text with the chosen one. The editor
 * keeps the focus throughout: keys reach the list through usePickerKeys, and the highlighted row
 * is made known to the editor's root element as its active descendant. Query and dismissal come
 * from the parent, so this component holds no more than the highlight.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect, useId, useMemo, useRef, useState } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useEditorMenuOpen } from "../../editor/editor-menus";
import { $replaceTrigger } from "../../editor/editor-trigger";
import type { EmojiItem } from "../../emoji/emoji.types";
import { getFrequentlyUsedEmoji, searchEmoji } from "../../emoji/emoji-data";
import { recordEmojiUse } from "../../emoji/track-emoji-insert";
import { PickerLayer } from "../../picker/PickerLayer";
import { stepIndex, usePickerKeys } from "../../picker/picker-keys";
import { useActiveDescendant } from "../../picker/use-active-descendant";
import { getMessageBoxElement } from "../message-box-element";
import styles from "./EmojiCompletions.module.css";
import { EMOJI_PATTERN, isEmojiName } from "./emoji-commands";

const MAX_SUGGESTIONS = 8;

function getOptions(query: string): EmojiItem[] {
  // Without a query the frequently used emoji are offered. The statistics are read once per query
  // and not subscribed to, so the list doesn't reorder while it is open.
  const items = query ? searchEmoji(query) : getFrequentlyUsedEmoji(useInboxChatsStore.getState().emojiStats);
  return items.slice(0, MAX_SUGGESTIONS);
}

/** The emoji whose names match what is typed after ":". */
export function EmojiCompletions({ query, onDismiss }: { query: string; onDismiss: () => void }) {
  const [editor] = useLexicalComposerContext();
  const idPrefix = useId();
  const ref = useRef<HTMLDivElement>(null);
  const options = useMemo(() => getOptions(query), [query]);
  // Only a query that passes as an emoji name preselects the first row. With -1 nothing is
  // highlighted, and Enter chooses nothing.
  const first = isEmojiName(query) ? 0 : -1;
  const [highlight, setHighlight] = useState({ query, index: first });
  // The highlight is stored with its query, so after another letter it no longer applies and the
  // index falls back to the default at once, with no effect to reset it.
  const index = highlight.query === query ? highlight.index : first;
  const isOpen = options.length > 0;
  const active = options[index];
  const activeId = active && `${idPrefix}-${index}`;

  function choose(item: EmojiItem): void {
    editor.update(() => {
      // If the trigger is no longer there, nothing is inserted and no use is counted.
      if (!$replaceTrigger(EMOJI_PATTERN, item.emoji)) return;
      recordEmojiUse(item.name, { emoji_insert_method: "inline", location: "chats" });
    });
  }

  const move = (from: number, step: 1 | -1) => setHighlight({ query, index: stepIndex(options, from, step) });
  const chooseIfAny = (item: EmojiItem | undefined) => item !== undefined && choose(item);
  usePickerKeys(
    {
      ArrowDown: () => move(index, 1),
      // From -1, going up counts from the first row, as if that one were highlighted.
      ArrowUp: () => move(Math.max(index, 0), -1),
      Enter: () => chooseIfAny(active),
      // Tab sends nothing, so one letter is enough.
      Tab: () => chooseIfAny(active ?? (query ? options[0] : undefined)),
      Escape: onDismiss,
    },
    isOpen,
  );
  // Visible rows alone don't count as an open menu; one must be highlighted, so that text which
  // merely resembles an emoji name can still be sent.
  useEditorMenuOpen(active !== undefined);
  // The editor is passed along with the list, so a click into the text doesn't dismiss the
  // suggestions.
  useClickOutside([ref, { current: editor.getRootElement() }], onDismiss, isOpen);
  useActiveDescendant(editor.getRootElement(), activeId);
  useEffect(() => {
    // "nearest" scrolls no further than needed, and not at all if the row is in view.
    if (activeId) document.getElementById(activeId)?.scrollIntoView({ block: "nearest" });
  }, [activeId]);

  if (!isOpen) return null;
  return (
    <PickerLayer ref={ref} anchor={getMessageBoxElement(editor)}>
      <div role="listbox" aria-label="Emoji" className={styles.list}>
        {options.map((item, at) => (
          // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/useFocusableInteractive: the editor keeps the focus and forwards the keys.
          <div
            key={item.name}
            id={`${idPrefix}-${at}`}
            role="option"
            aria-selected={at === index}
            className={styles.row}
            onMouseMove={() => at !== index && setHighlight({ query, index: at })}
            onClick={() => choose(item)}
          >
            <span className={styles.emoji}>{item.emoji}</span>
            <span className={styles.name}>{item.name}</span>
          </div>
        ))}
      </div>
    </PickerLayer>
  );
}
