/*
 * Keeps the expanded state outside the button, which shows it and reports clicks.
 */
import { useState } from "react";
import { ExpandButton } from "./ExpandButton";

export function Toggling() {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <ExpandButton expanded={isExpanded} onClick={() => setIsExpanded(!isExpanded)}>
      By teammate
    </ExpandButton>
  );
}
