/*
 * Shows selectable cards as a radio group, once with radio buttons and once with thumbnails, and a
 * disabled card alone. The cards hold no state: the group keeps the chosen label and hands each
 * card its selected flag.
 */
import { useState } from "react";
import { Chats } from "@/icons/lib/Chats";
import { Tickets } from "@/icons/lib/Tickets";
import { Icon } from "../icon/Icon";
import { SelectableCard } from "./SelectableCard";

const ways = [
  { label: "Chats", description: "Answer at once, on every channel.", icon: Chats },
  { label: "Tickets", description: "Answer when you know more.", icon: Tickets },
];

/**
 * The label serves as key, as value and as the text on the card, so the labels have to be unique.
 */
function Choice({ variant }: { variant: "interactive" | "thumbnail" }) {
  // Has to equal one of the labels, or the group would start with no card selected.
  const [chosen, setChosen] = useState("Chats");
  return (
    <div role="radiogroup" aria-label="Start with" style={{ display: "flex", gap: 12, width: 440 }}>
      {ways.map(({ label, description, icon }) => (
        <SelectableCard
          key={label}
          variant={variant}
          selectionType={variant === "interactive" ? "radio" : undefined}
          label={label}
          description={description}
          customElement={variant === "thumbnail" && <Icon source={icon} size="xlarge" style={{ padding: "24px 0" }} />}
          selected={label === chosen}
          onClick={() => setChosen(label)}
        />
      ))}
    </div>
  );
}

export function WithRadioButtons() {
  return <Choice variant="interactive" />;
}

export function WithThumbnails() {
  return <Choice variant="thumbnail" />;
}

export function Disabled() {
  // As wide as one of two equal cards in the group above: (440 - 12) / 2 = 214.
  return (
    <div style={{ width: 214 }}>
      <SelectableCard
        label="Calls"
        description="Not in your plan."
        selectionType="radio"
        selected={false}
        disabled
        onClick={() => {}}
      />
    </div>
  );
}
