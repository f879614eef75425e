/*
 * Shows cards as a single choice: one state holds the chosen name, and each card compares itself
 * with it for `aria-pressed`.
 */
import { useState } from "react";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { ActionCard } from "./ActionCard";

const GOALS = ["Answer questions", "Sell more"];

export function Goals() {
  const [goal, setGoal] = useState(GOALS[0]);
  // The last card has no `onClick`, and `tabIndex={-1}` takes it out of the Tab order;
  // `aria-disabled` only announces its state.
  return (
    <div style={{ display: "grid", gap: 12, width: 360 }}>
      {GOALS.map((name) => (
        <ActionCard
          key={name}
          scaleOnHover
          aria-label={name}
          aria-pressed={goal === name}
          onClick={() => setGoal(name)}
          secondColumn={<Icon source={ChevronRight} />}
        >
          <Text bold>{name}</Text>
        </ActionCard>
      ))}
      <ActionCard aria-label="Collect leads" aria-disabled tabIndex={-1}>
        <Text bold>Collect leads</Text>
      </ActionCard>
    </div>
  );
}
