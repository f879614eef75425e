/*
 * Shows a working group of radio buttons, and the states that a user can't change. Group keeps the
 * chosen text in its state and derives each button's checked from it, so one is selected at a
 * time.
 */
import { useState } from "react";
import { RadioButton } from "./RadioButton";

/**
 * Each text also serves as key and as the chosen value, so no two may be equal.
 */
const ORDERS = ["Newest first", "Oldest first", "Longest waiting first"];

export function Group() {
  const [chosen, setChosen] = useState(ORDERS[0]);
  return (
    <div role="radiogroup" aria-label="Order of chats" style={{ display: "grid", gap: 12 }}>
      {ORDERS.map((order) => (
        <RadioButton
          key={order}
          name="order"
          checked={order === chosen}
          onChange={() => setChosen(order)}
          description={order === "Longest waiting first" && "Counted from the customer's last message."}
        >
          {order}
        </RadioButton>
      ))}
    </div>
  );
}

export function States() {
  // The fixed states need no onChange, because RadioButton falls back to noop.
  return (
    <div style={{ display: "grid", gap: 12 }}>
      <RadioButton disabled>Disabled</RadioButton>
      <RadioButton disabled checked>
        Disabled
      </RadioButton>
      <RadioButton readOnly checked>
        Read-only
      </RadioButton>
      <div style={{ display: "flex", gap: 12 }}>
        <RadioButton presentational />
        <RadioButton presentational checked />
      </div>
    </div>
  );
}
