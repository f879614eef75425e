/*
 * Shows the applications of one kind as rows, with the items of the active application in a second
 * panel beside them. Keys, hovering and clicks all lead to one BrowseState, which names the level,
 * the provider and perhaps an item; the rows and the ItemsPanel are both drawn from it. The chosen
 * kind and state are checked against the current intent and catalogue on every render, so a stale
 * choice is replaced without an effect. A picked item goes up through onSelect.
 */
import { type RefObject, useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { CatalogueItem } from "../composer-insert";
import { BrowseHeader } from "./BrowseHeader";
import { type BrowseState, openCategory, pressBrowseKey, startBrowsing } from "./browse-state";
import {
  type CommandMenuIntent,
  type CommandMenuItem,
  getDefaultKind,
  getOfferedKinds,
  groupCommandItems,
} from "./command-items";
import styles from "./command-menu.module.css";
import { ItemsPanel } from "./ItemsPanel";
import { useMenuHeightAnimation } from "./use-menu-height-animation";
import { scrollToActiveRow, useMenuKeys } from "./use-menu-keys";

interface BrowsePanelProps {
  catalogue: readonly CatalogueItem[];
  intent: CommandMenuIntent;
  /** The menu around this panel has its place. */
  isPositioned: boolean;
  /**
   * Owned by the caller, which also needs the element of the second panel.
   */
  itemsPanel: RefObject<HTMLDivElement | null>;
  onSelect: (item: CommandMenuItem) => void;
  onClose: () => void;
}

/** All triggers or actions, by application. */
export function BrowsePanel({ catalogue, intent, isPositioned, itemsPanel, onSelect, onClose }: BrowsePanelProps) {
  const [chosenKind, setKind] = useState(() => getDefaultKind(intent));
  // The intent can change while the panel is open. A kind that is no longer offered gives way to
  // the default, while the user's choice stays stored.
  const kind = getOfferedKinds(intent).includes(chosenKind) ? chosenKind : getDefaultKind(intent);
  const card = useMenuHeightAnimation<HTMLDivElement>(kind);
  const { builtIn, apps } = groupCommandItems(catalogue, [kind]);
  // The order matches the sections below, so moving by key follows what is on the screen.
  const groups = [...builtIn, ...apps];

  const [chosenState, setState] = useState<BrowseState>(() => startBrowsing(groups, intent));
  // The stored provider may be missing from the groups, for example after a change of kind or
  // catalogue. The state then starts afresh from the groups at hand.
  const isListed = groups.some(({ provider }) => provider === chosenState.provider);
  const state = isListed ? chosenState : startBrowsing(groups, intent);
  const activeGroup = groups.find(({ provider }) => provider === state.provider);
  // Remembers the provider shown first, until another one is active. Opening on "slack" gives
  // isChange false; moving to "hubspot" gives true, and so does going back to "slack", as the ref
  // has been cleared by then.
  const firstProvider = useRef(state.provider);
  useEffect(() => {
    if (state.provider !== firstProvider.current) firstProvider.current = undefined;
  }, [state.provider]);

  // Returns true for a key that was acted on and false for one that pressBrowseKey has no result
  // for.
  useMenuKeys((key) => {
    if (key === "Escape") {
      onClose();
      return true;
    }
    const result = pressBrowseKey(key, state, groups);
    if (!result) return false;
    if ("picked" in result) onSelect(result.picked);
    else {
      // Renders at once, so that the newly active row, or a newly mounted items panel, is in the
      // DOM before the scroll call below.
      flushSync(() => setState(result.state));
      scrollToActiveRow(result.state.level === "items" ? itemsPanel.current : card.current);
    }
    return true;
  });

  // A section without groups is left out together with its title.
  const sections = [
    { title: "Built-in", groups: builtIn },
    { title: "Apps", groups: apps },
  ].filter((section) => section.groups.length > 0);
  // Hovering a row sets a state without an itemKey, which would clear the highlighted item. The
  // active row therefore has no handler while its items are in use. The items panel is keyed by
  // provider, so another application mounts a new one, and it waits for isPositioned because it is
  // placed by this card's rectangle.
  return (
    <>
      <BrowseHeader
        intent={intent}
        kind={kind}
        onKindChange={(next) => {
          setKind(next);
          // Both updates land in one render. If the built-in groups give no provider that is
          // listed, the check above starts again from all groups.
          setState(startBrowsing(groupCommandItems(catalogue, [next]).builtIn, intent));
        }}
      />
      <div ref={card} role="menu" aria-label="Apps" className={styles.list}>
        {sections.map((section) => (
          <div key={section.title}>
            <Text as="div" size="xs" semiBold className={styles.title}>
              {section.title}
            </Text>
            {section.groups.map((group) => (
              <button
                key={group.provider}
                type="button"
                role="menuitem"
                tabIndex={-1}
                aria-haspopup="menu"
                data-active={group === activeGroup}
                className={styles.row}
                // Rows that only scroll past a resting pointer aren't hovered.
                onMouseMove={
                  group === activeGroup && state.level === "items"
                    ? undefined
                    : () => setState({ level: "items", provider: group.provider })
                }
                onClick={() => setState(openCategory(group))}
              >
                <Icon source={group.icon} size="small" />
                <Text size="sm">{group.displayName}</Text>
              </button>
            ))}
          </div>
        ))}
      </div>
      {isPositioned && activeGroup && (
        <ItemsPanel
          key={activeGroup.provider}
          ref={itemsPanel}
          card={card}
          group={activeGroup}
          isChange={state.provider !== firstProvider.current}
          activeKey={state.itemKey}
          onHover={(itemKey) => setState({ level: "items", provider: activeGroup.provider, itemKey })}
          onSelect={onSelect}
        />
      )}
    </>
  );
}
