/*
 * Shows two cards as one radio group, with a checkbox inside the second. A single boolean holds
 * the choice, so exactly one card is selected. The checkbox has its own state: choosing "Daily"
 * disables it but keeps its tick for a return to "Weekly".
 */
import { useState } from "react";
import { Checkbox } from "../checkbox/Checkbox";
import { OptionCard } from "./OptionCard";

export function WithControls() {
  const [isWeekly, setIsWeekly] = useState(true);
  const [hasCharts, setHasCharts] = useState(false);
  return (
    <div role="radiogroup" aria-label="Summary" style={{ display: "grid", gap: 12, maxWidth: 420 }}>
      <OptionCard
        name="summary"
        label="Daily"
        description="Every morning."
        selected={!isWeekly}
        onSelect={() => setIsWeekly(false)}
      />
      <OptionCard
        name="summary"
        label="Weekly"
        description="Every Monday."
        selected={isWeekly}
        onSelect={() => setIsWeekly(true)}
      >
        <Checkbox checked={hasCharts} disabled={!isWeekly} onChange={() => setHasCharts(!hasCharts)}>
          Include charts
        </Checkbox>
      </OptionCard>
    </div>
  );
}
