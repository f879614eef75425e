/*
 * Turns a flat list of options into the entries of a menu. The list is split at its headers:
 * options before the first one stand directly in the menu, the others form groups labelled by
 * their header. An entry with options of its own renders this same component inside a submenu
 * item, so menus nest as deep as the data does.
 */
import { useId } from "react";
import { classNames } from "../class-names";
import styles from "./ActionMenu.module.css";
import { ActionMenuItem } from "./ActionMenuItem";
import { ActionMenuSubmenuItem } from "./ActionMenuSubmenuItem";
import type { ActionMenuOption } from "./action-menu.types";
import { type ActionMenuSectionData, buildSections } from "./build-sections";

/**
 * An empty array opens a submenu only while it is loading; otherwise the option is a plain item.
 */
const opensSubmenu = ({ options, loading, submenu }: ActionMenuOption) =>
  Boolean(submenu) || (options !== undefined && (options.length > 0 || Boolean(loading)));

function Entry({ option }: { option: ActionMenuOption }) {
  return (
    <li role="none" className={classNames(option.withDivider && styles["action-menu__entry--with-divider"])}>
      {opensSubmenu(option) ? (
        <ActionMenuSubmenuItem option={option}>
          <ActionMenuSections options={option.options ?? []} />
        </ActionMenuSubmenuItem>
      ) : (
        <ActionMenuItem option={option} />
      )}
    </li>
  );
}

/**
 * The hidden header isn't read out as an entry, yet aria-labelledby can still take the group's
 * name from it.
 */
function Group({ header, items }: ActionMenuSectionData) {
  const headerId = useId();
  return (
    <li role="none" className={styles["action-menu__section"]}>
      <div id={headerId} aria-hidden="true" className={styles["action-menu__header"]}>
        {header?.element}
      </div>
      {items.length > 0 && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset isn't allowed in a menu.
        <ul role="group" aria-labelledby={headerId} className={styles["action-menu__group"]}>
          {items.map((option) => (
            <Entry key={option.key} option={option} />
          ))}
        </ul>
      )}
    </li>
  );
}

export function ActionMenuSections({ options }: { options: ActionMenuOption[] }) {
  return buildSections(options).map((section) =>
    section.header ? (
      <Group key={section.header.key} {...section} />
    ) : (
      section.items.map((option) => <Entry key={option.key} option={option} />)
    ),
  );
}
