/*
 * Renders the category names as a virtual list of buttons and keeps the index of the last clicked
 * one in local state. A click stores that index and hands the same number to the parent, which
 * does the scrolling. The highlight follows clicks alone: scrolling the pages doesn't move it.
 */
import { useState } from "react";
import { Virtuoso } from "react-virtuoso";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Folder } from "@/icons/lib/Folder";
import styles from "./CategoryView.module.css";
import { getDisplayName } from "./get-display-name";

interface BrowseListProps {
  names: string[];
  onSelect: (index: number) => void;
}

/** The categories of a website. A click scrolls to the pages of one. */
export function BrowseList({ names, onSelect }: BrowseListProps) {
  // A position in `names`, not a name. Nothing here resets it when `names` changes; that takes a
  // remount by the parent.
  const [active, setActive] = useState(0);
  return (
    <nav aria-label="Browse" className={styles.browse}>
      <Heading as="h2" size="xs" bold className={styles.browse__title}>
        Browse
      </Heading>
      <Virtuoso
        className={styles.browse__list}
        tabIndex={-1}
        data={names}
        itemContent={(index, name) => {
          // Used for the text and the tooltip alike, so "gift-cards" reads "Gift cards" in both.
          const label = getDisplayName(name);
          return (
            <button
              type="button"
              title={label}
              aria-current={index === active}
              className={classNames(styles.browse__item, index === active && styles["browse__item--active"])}
              onClick={() => {
                setActive(index);
                onSelect(index);
              }}
            >
              <Icon source={Folder} size="small" />
              <Text bold={index === active} className={styles.name}>
                {label}
              </Text>
            </button>
          );
        }}
      />
    </nav>
  );
}
