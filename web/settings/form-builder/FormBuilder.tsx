import { type ReactNode, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { type BuilderItem, createItem, type ElementDefinition, findDefinition } from "./builder-items";
import styles from "./FormBuilder.module.css";

export interface AddMenuTools {
  add: (item: BuilderItem) => void;
  /** The entries that add these elements, but for those that the form may hold only once and holds. */
  toOptions: (definitions: readonly ElementDefinition[]) => ActionMenuOption[];
}

interface FormBuilderProps {
  definitions: readonly ElementDefinition[];
  /** An item without a definition isn't shown, and keeps its place. */
  items: BuilderItem[];
  /** The id of an item that the parent itself has just added for the user. */
  newItemId?: string;
  onChange: (items: BuilderItem[]) => void;
  /** An item was added, or its card took the focus. */
  onEdit: (item: BuilderItem) => void;
  showErrors: boolean;
  /** In place of one entry per definition. */
  getAddMenuOptions?: (tools: AddMenuTools) => ActionMenuOption[];
  emptyStateDescription?: string;
}

export const renderMenuEntry = (label: string, icon: IconComponent, rightNode?: ReactNode) => (
  <ListItem leftNode={<Icon source={icon} />} rightNode={rightNode}>
    {label}
  </ListItem>
);

/** Rearranges the items that `order` names among their own places. */
function reorderItems(items: BuilderItem[], order: string[]): BuilderItem[] {
  const moved = order.flatMap((id) => items.find((item) => item.id === id) ?? []);
  return items.map((item) => (order.includes(item.id) ? (moved.shift() ?? item) : item));
}

/** A form's elements as cards that can be edited, reordered, added and deleted. */
export function FormBuilder({
  definitions,
  items,
  newItemId,
  onChange,
  onEdit,
  showErrors,
  getAddMenuOptions = ({ toOptions }) => toOptions(definitions),
  emptyStateDescription = "This form is empty. Add its first element.",
}: FormBuilderProps) {
  // The form opens as an overview of closed cards; a card added later is open.
  const [initialIds] = useState(() => new Set(items.map(({ id }) => id)));
  const [addedId, setAddedId] = useState<string>();

  function add(item: BuilderItem) {
    setAddedId(item.id);
    onChange([...items, item]);
    onEdit(item);
  }

  const toOptions: AddMenuTools["toOptions"] = (offered) =>
    offered
      .filter(({ type, addOnce }) => !addOnce || !items.some((item) => item.type === type))
      .map(({ type, addLabel, icon, group, createData }, at, all) => ({
        key: type,
        element: renderMenuEntry(addLabel, icon),
        withDivider: at < all.length - 1 && all[at + 1]?.group !== group,
        onClick: () => add(createItem(type, createData())),
      }));

  const cards = items.flatMap((item): [string, SortableItemContent][] => {
    const definition = findDefinition(definitions, item.type);
    if (!definition) return [];
    const { id } = item;
    const render: SortableItemContent = (drag) =>
      definition.render({
        item,
        showErrors,
        onChange: (changes) =>
          onChange(items.map((other) => (other.id === id ? { ...item, data: { ...item.data, ...changes } } : other))),
        card: {
          ...drag,
          defaultOpen: !initialIds.has(id),
          isNew: id === addedId || id === newItemId,
          removable: !definition.locked,
          onFocus: () => onEdit(item),
          onDelete: () => onChange(items.filter((other) => other.id !== id)),
        },
      });
    return [[id, render]];
  });

  return (
    <div className={styles.cards}>
      {cards.length === 0 && (
        <Text as="div" className={styles.empty}>
          {emptyStateDescription}
        </Text>
      )}
      <SortableDragAndDrop
        items={Object.fromEntries(cards)}
        itemsIdOrder={cards.map(([id]) => id)}
        onItemsChange={(order) => onChange(reorderItems(items, order))}
      />
      <div className={styles.add}>
        <ActionMenu
          aria-label="Add element"
          placement="bottom-start"
          portal
          triggerRenderer={<Button icon={Add}>Add element</Button>}
          options={getAddMenuOptions({ add, toOptions })}
        />
      </div>
    </div>
  );
}
