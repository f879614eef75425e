/*
 * Shows a list of three items whose order lives in the parent's state: the keys of `ITEMS` give
 * the first order, and a drop hands the next one to `setOrder`.
 */
import { useState } from "react";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { SortableDragAndDrop } from "./SortableDragAndDrop";
import type { SortableItemContent } from "./SortableItem";

/**
 * An item gets its handle where it renders `draggableButton`; content that left it out would have
 * none.
 */
const createItem =
  (label: string): SortableItemContent =>
  ({ draggableButton }) => (
    <Flex gap="8px" style={{ padding: 8 }}>
      {draggableButton}
      <Text>{label}</Text>
    </Flex>
  );

const ITEMS = { chats: createItem("Chats"), tickets: createItem("Tickets"), agents: createItem("AI Agents") };

export function InTheUsersOrder() {
  const [order, setOrder] = useState(Object.keys(ITEMS));
  return (
    <div style={{ width: 220 }}>
      <SortableDragAndDrop items={ITEMS} itemsIdOrder={order} onItemsChange={setOrder} restrictToParentElement />
    </div>
  );
}
