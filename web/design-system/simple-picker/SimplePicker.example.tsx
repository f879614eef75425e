/*
 * Two demos of SimplePicker, each keeping the selected key in its own state: a plain one, and one
 * with an icon label, a tooltip and unselecting.
 */
import { useState } from "react";
import { Money } from "@/icons/lib/Money";
import { Icon } from "../icon/Icon";
import { SimplePicker } from "./SimplePicker";

const periods = ["Today", "Last 7 days", "Last 30 days"].map((element) => ({ key: element, element }));
/**
 * The menu lists "Euro", while the trigger shows the shorter "EUR".
 */
const currencies = [
  { key: "EUR", element: "Euro", selectedElement: "EUR" },
  { key: "USD", element: "US dollar", selectedElement: "USD" },
];

export function Period() {
  const [period, setPeriod] = useState<string | null>("Today");
  return <SimplePicker options={periods} selected={period} onSelect={setPeriod} />;
}

export function WithLabelAndTooltip() {
  // Becomes null when the chosen currency is clicked again.
  const [currency, setCurrency] = useState<string | null>("EUR");
  return (
    <SimplePicker
      options={currencies}
      selected={currency}
      onSelect={setCurrency}
      allowUnselecting
      inlineLabel={<Icon source={Money} size="small" />}
      tooltip="Currency of this report"
    />
  );
}
