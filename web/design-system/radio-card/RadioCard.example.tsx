/*
 * Shows two radio cards as one choice: the state holds the chosen key, and each card compares it
 * with its own.
 */
import { useState } from "react";
import { RadioCard } from "./RadioCard";

export function Choice() {
  const [chosen, setChosen] = useState("auto");
  // The cards don't form a group by themselves, so the wrapper supplies the role and its label.
  return (
    <div role="radiogroup" aria-label="Chat assignment" style={{ display: "grid", gap: 12, width: 400 }}>
      <RadioCard
        label="Automatic"
        tooltip="Whoever has the fewest chats gets the next one."
        checked={chosen === "auto"}
        onCheck={() => setChosen("auto")}
      >
        New chats go to a teammate who is free.
      </RadioCard>
      <RadioCard label="Manual" checked={chosen === "manual"} onCheck={() => setChosen("manual")}>
        New chats wait until somebody picks them.
      </RadioCard>
    </div>
  );
}
