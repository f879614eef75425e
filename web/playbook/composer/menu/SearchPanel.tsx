/*
 * Lists the triggers and actions that match the query, in two sections with one highlight running
 * through both. The highlight is stored as an item key and resolved against the current results on
 * each render. Arrow keys and hovering change it, Enter and a click pass an item to onSelect. A
 * query that finds nothing and contains a space closes the menu by itself.
 */
import { useEffect, useEffectEvent, useId, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { Text } from "@/design-system/text/Text";
import { getNeighbour } from "./browse-state";
import {
  type CommandMenuGroups,
  type CommandMenuIntent,
  type CommandMenuItem,
  searchCommandItems,
} from "./command-items";
import styles from "./command-menu.module.css";
import { ItemRow } from "./ItemRow";
import { scrollToActiveRow, useMenuKeys } from "./use-menu-keys";

interface SearchPanelProps {
  groups: CommandMenuGroups;
  query: string;
  intent: CommandMenuIntent;
  onSelect: (item: CommandMenuItem) => void;
  onClose: () => void;
}

/** The items that fit what follows the slash. Key it by the query: each one starts at the first item. */
export function SearchPanel({ groups, query, intent, onSelect, onClose }: SearchPanelProps) {
  const list = useRef<HTMLDivElement>(null);
  // Keeps the ids of the section titles unique on the page, for aria-labelledby.
  const id = useId();
  const [highlighted, setHighlighted] = useState<string>();
  const { triggers, actions } = searchCommandItems(groups, query, intent);
  // Joined in the order of the sections, so the arrow keys pass from the last trigger to the first
  // action.
  const items = [...triggers, ...actions];
  // Falls back to the first result when nothing is highlighted or the highlighted item is gone. It
  // is undefined when there are no results.
  const active = items.find(({ itemKey }) => itemKey === highlighted) ?? items[0];
  // Results from several applications are mixed here, so a row needs its application's name, found
  // by provider.
  const appNames = new Map([...groups.builtIn, ...groups.apps].map((group) => [group.provider, group.displayName]));

  // Words that find nothing are a sentence with a slash in it.
  const isSentence = items.length === 0 && /\s/.test(query.trim());
  // Lets the effect call the latest onClose without depending on it. The callers pass a new
  // function on each render, which would otherwise run the effect again. Without results, "and
  // then" closes the menu, while "xyz" or "xyz " leaves it open with the message below.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isSentence) close();
  }, [isSentence]);

  useMenuKeys((key) => {
    if (key === "Escape") onClose();
    else if (key === "ArrowDown" || key === "ArrowUp") {
      // The new highlight has to be in the DOM before the list scrolls to it.
      flushSync(() => setHighlighted(getNeighbour(items, active, key === "ArrowDown" ? 1 : -1)?.itemKey));
      scrollToActiveRow(list.current);
    } else if (key === "Enter") active && onSelect(active);
    else return false;
    return true;
  });

  const sections = [
    { title: "Triggers", found: triggers },
    { title: "Actions", found: actions },
  ].filter(({ found }) => found.length > 0);
  return (
    <div ref={list} role="menu" aria-label="Matching commands" className={styles.list}>
      {sections.map(({ title, found }) => (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be a part of a menu.
        <div key={title} role="group" aria-labelledby={id + title}>
          <Text as="div" id={id + title} size="xs" semiBold className={styles.title}>
            {title}
          </Text>
          {found.map((item) => (
            <ItemRow
              key={item.itemKey}
              item={item}
              appName={appNames.get(item.provider)}
              isActive={item === active}
              onHover={() => setHighlighted(item.itemKey)}
              onSelect={() => onSelect(item)}
            />
          ))}
        </div>
      ))}
      {items.length === 0 && (
        <Text as="div" size="sm" className={styles.empty}>
          No matching commands
        </Text>
      )}
    </div>
  );
}
