/*
 * Two demos of PickerListPanel, which keeps no selection itself: both hold the chosen keys in
 * state, pass them in as selectedKeys and update them from the options that onSelect reports.
 */
import { useState } from "react";
import { teammates } from "./Picker.example";
import { PickerListPanel } from "./PickerListPanel";

const panel = {
  width: 260,
  border: "1px solid var(--border-basic-secondary)",
  borderRadius: "var(--radius-3)",
};

export function SeveralChoices() {
  // The panel's tests start from these two choices and unselect them by row position.
  const [keys, setKeys] = useState(["teammate-1", "teammate-4"]);
  return (
    <PickerListPanel
      style={panel}
      mode="multi"
      options={teammates}
      selectedKeys={keys}
      onSelect={(selection) => setKeys(selection?.map(({ key }) => key) ?? [])}
      searchPlaceholder="Search teammates"
      noResultsText="No teammates found"
      listAriaLabel="Teammates"
    />
  );
}

export function WithoutSearch() {
  // Undefined stands for no choice, and is turned into an empty array for the panel.
  const [key, setKey] = useState<string>();
  return (
    <PickerListPanel
      style={panel}
      options={teammates.slice(0, 4)}
      selectedKeys={key === undefined ? [] : [key]}
      onSelect={(selection) => setKey(selection?.[0]?.key)}
      showSearch={false}
      listAriaLabel="Teammates"
    />
  );
}
