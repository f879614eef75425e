/*
 * Shows the action bar at several sizes: folding into the menu, standing upright and scrolling.
 * The same five options feed each bar, so differences come from the space and the props.
 */
import { useState } from "react";
import { Attachment } from "@/icons/lib/Attachment";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Emoji } from "@/icons/lib/Emoji";
import { Link } from "@/icons/lib/Link";
import { List } from "@/icons/lib/List";
import { Icon } from "../icon/Icon";
import { ActionBar } from "./ActionBar";
import type { ActionBarOption } from "./action-bar.types";

const OPTIONS: ActionBarOption[] = [
  { key: "attach", label: "Attach a file", element: <Icon source={Attachment} />, withDivider: true },
  { key: "emoji", label: "Emoji", element: <Icon source={Emoji} />, showTooltip: true },
  { key: "link", label: "Link", element: <Icon source={Link} /> },
  { key: "list", label: "List", element: <Icon source={List} /> },
  { key: "canned", label: "Canned responses", element: <Icon source={CannedResponse} />, badge: true },
];

/**
 * Copies the options to add an `onClick` that makes the clicked one active; `active` only sets the
 * start.
 */
function Example({ width, active: initial }: { width: number; active: string }) {
  const [active, setActive] = useState(initial);
  return (
    <div style={{ width, marginBottom: 12, border: "1px solid var(--border-basic-secondary)", borderRadius: 8 }}>
      <ActionBar
        id={`bar-${width}`}
        options={OPTIONS.map((option) => ({ ...option, onClick: () => setActive(option.key) }))}
        activeOptionKeys={[active]}
      />
    </div>
  );
}

/**
 * At 44 pixels each, 300 pixels hold all five. At 200 only floor((200 - 60) / 44) = 3 stay, so
 * "link" is in the row and "canned" in the menu.
 */
export function Widths() {
  return (
    <>
      <Example width={300} active="link" />
      <Example width={200} active="link" />
      <Example width={200} active="canned" />
    </>
  );
}

/**
 * Small items take 40 pixels, so a bar that fills the 200 pixels of height holds all five exactly.
 */
export function Vertical() {
  return (
    <div style={{ height: 200 }}>
      <ActionBar id="bar-vertical" variant="vertical" size="sm" options={OPTIONS} activeOptionKeys={["emoji"]} />
    </div>
  );
}

export function Scrolling() {
  return (
    <div style={{ width: 150 }}>
      <ActionBar id="bar-scrolling" mode="scroll" options={OPTIONS} />
    </div>
  );
}
