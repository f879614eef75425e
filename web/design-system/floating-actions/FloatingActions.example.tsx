/*
 * Shows bars of actions attached to rows, at their right or above them. Each `Row` calls
 * `useFloatingActions` once and shares out the result: `itemProps` go to the wrapper,
 * `anchorProps` to the visible box, and the rest to the bar. The actions themselves do nothing.
 */
import { noop } from "@/foundation/async/noop";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Star } from "@/icons/lib/Star";
import { Transfer } from "@/icons/lib/Transfer";
import { Text } from "../text/Text";
import { FloatingActions } from "./FloatingActions";
import type { FloatingAction } from "./floating-actions.types";
import { useFloatingActions } from "./use-floating-actions";

const ACTIONS: FloatingAction[] = [
  { key: "edit", label: "Edit", icon: Edit, onClick: noop },
  { key: "copy", label: "Copy", icon: ContentCopy, onClick: noop },
  { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: noop },
];
/**
 * Five actions, to show a longer bar than the three of `ACTIONS` make.
 */
const MANY: FloatingAction[] = [
  { key: "star", label: "Star", icon: Star, onClick: noop },
  { key: "transfer", label: "Transfer", icon: Transfer, onClick: noop },
  ...ACTIONS,
];

interface RowProps {
  text: string;
  actions: FloatingAction[];
  /**
   * Handed to the hook. The row that says "Point at me" leaves it out.
   */
  keepOpen?: boolean;
  placement?: "right" | "top-end";
}

/**
 * `placement` goes to both the hook and the bar, so the two work with the same side. The wrapper
 * with `itemProps` contains the box as well as the bar.
 */
function Row({ text, actions, keepOpen, placement = "right" }: RowProps) {
  const { anchor, barRef, itemProps, anchorProps, onPointerExit } = useFloatingActions({ keepOpen, placement });
  return (
    <div {...itemProps} style={{ maxWidth: 460, marginBottom: 4 }}>
      <div
        {...anchorProps}
        style={{ padding: "10px 12px", borderRadius: 8, background: "var(--surface-primary-hover)" }}
      >
        <Text>{text}</Text>
      </div>
      <FloatingActions
        anchor={anchor}
        ref={barRef}
        label={`Actions for ${text}`}
        placement={placement}
        actions={actions}
        onPointerExit={onPointerExit}
        animation="fade"
      />
    </div>
  );
}

export function OnRows() {
  return (
    <>
      <Row text="#greeting Hello! How can I help you with your order today?" actions={ACTIONS} keepOpen />
      <Row text="#refund" actions={MANY} keepOpen />
      <Row text="Point at me" actions={ACTIONS} />
    </>
  );
}

/**
 * The padding leaves room above the row for its bar, which "top-end" puts there.
 */
export function AboveItsItem() {
  return (
    <div style={{ paddingTop: 40 }}>
      <Row text="A message" actions={ACTIONS} placement="top-end" keepOpen />
    </div>
  );
}
