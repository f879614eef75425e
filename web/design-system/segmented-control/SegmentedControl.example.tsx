/*
 * Shows the segmented control in its sizes, with icons, with loading and disabled segments, in
 * full width and in a narrow parent. The examples pass initialId and no currentId, so the control
 * keeps the selection itself.
 */
import { Columns } from "@/icons/lib/Columns";
import { List } from "@/icons/lib/List";
import { SegmentedControl } from "./SegmentedControl";

const PERIODS = [
  { id: "today", label: "Today" },
  { id: "week", label: "Last 7 days" },
  { id: "month", label: "Last 30 days" },
  { id: "custom", label: "Custom" },
];

export function Sizes() {
  return (["sm", "md", "lg"] as const).map((size) => (
    <div key={size} style={{ marginBottom: 12 }}>
      <SegmentedControl size={size} buttons={PERIODS} initialId="week" />
    </div>
  ));
}

export function Icons() {
  return (
    <SegmentedControl
      initialId="list"
      buttons={[
        { id: "list", icon: List, ariaLabel: "List", tooltipContent: "List" },
        { id: "board", icon: Columns, ariaLabel: "Board", tooltipContent: "Board" },
      ]}
    />
  );
}

/**
 * The loading segment is deliberately not the initial one, because the control shows no loader on
 * the selected segment.
 */
export function States() {
  return (
    <SegmentedControl
      initialId="a"
      buttons={[
        { id: "a", label: "Custom", icon: List },
        { id: "b", label: "Library", loading: true },
        { id: "c", label: "Off", disabled: true },
      ]}
    />
  );
}

export function FullWidth() {
  // Copies the one period that gets a tooltip, since the other examples render from the same
  // array.
  const buttons = PERIODS.map((period) =>
    period.id === "custom" ? { ...period, tooltipContent: "Choose the first and the last day" } : period,
  );
  return <SegmentedControl fullWidth buttons={buttons} initialId="today" />;
}

/**
 * The control measures its parent, so the 200 pixels of this box decide whether the periods stay
 * side by side or become a list.
 */
export function WithoutRoom() {
  return (
    <div style={{ width: 200 }}>
      <SegmentedControl buttons={PERIODS} initialId="month" />
    </div>
  );
}
