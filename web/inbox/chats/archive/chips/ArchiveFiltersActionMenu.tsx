/*
 * Offers the archive's filters in a menu that opens from a button or a keyboard shortcut. Picking
 * an entry toggles that filter in the state shared with the chips, so a newly added one appears
 * there as a chip to be filled in. The menu marks the active filters, and a badge counts them.
 */
import { useState } from "react";
import { useLocation } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { Filter } from "@/icons/lib/Filter";
import { track } from "@/services/analytics/analytics.instance";
import { useHasMultipleTeams } from "@/services/configuration/groups/use-has-multiple-teams";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { archiveFilterLooks } from "../filters/archive-filter-looks";
import { ARCHIVE_FILTER_KEYS } from "../filters/archive-filters";
import { useArchiveFilters } from "../filters/use-archive-filters";
import styles from "./ArchiveFilterChips.module.css";

/** Adds a filter, or removes one that is applied. */
export function ArchiveFiltersActionMenu() {
  const { filters, activeFilters, toggleFilter } = useArchiveFilters();
  const { pathname } = useLocation();
  // An applied team filter stays on offer even with a single team, or it couldn't be removed from
  // here.
  const offersTeams = useHasMultipleTeams("chatting") || filters.group.isSelected;
  const isModalOpen = useInboxChatsStore((state) => state.currentModal !== null);
  const [isOpen, setIsOpen] = useState(false);
  // The shortcut closes the menu as well as opening it, and is off while a modal is open.
  useShortcut(ShortcutName.AddFilter, () => setIsOpen(!isOpen), !isModalOpen);

  // Hidden filters are left out, such as the AI resolution in the Solved section.
  const offered = ARCHIVE_FILTER_KEYS.filter((key) => !filters[key].hidden && (key !== "group" || offersTeams));
  const count = activeFilters.length;
  return (
    <div className={styles.menu}>
      <ActionMenu
        portal
        aria-label="Filters"
        placement="bottom-start"
        visible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        selectedOptions={activeFilters}
        options={offered.map((key) => {
          const { name, icon } = archiveFilterLooks[key];
          return {
            key,
            element: <ListItem leftNode={<Icon source={icon} size="small" />}>{name}</ListItem>,
            onClick() {
              // Adding and removing take the same path. The tracked event carries just the filter
              // that was picked, not the whole set that is applied.
              toggleFilter(key);
              track().archiveFiltersApplied({ path: pathname, filters_applied: [key] });
            },
          };
        })}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            icon={Filter}
            aria-label="Show filters"
            className={isOpen || count > 0 ? styles.active : undefined}
          />
        }
      />
      {count > 0 && <Badge kind="secondary" size="sm" count={count} className={styles.count} />}
    </div>
  );
}
