/*
 * Shows `DetailsCard` in a few settings: stacked in a panel, with a label that gives way to the
 * content, and with content that fills the card. The cards keep their own open state, since none
 * of them is given `isOpen`.
 */
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Person } from "@/icons/lib/Person";
import { Icon } from "../icon/Icon";
import { DetailsCard } from "./DetailsCard";

const panel = { width: 320, border: "1px solid var(--border-basic-secondary)", borderRadius: 8 };

/**
 * The last card's label is an element, so `toggleAriaLabel` names its button, which would
 * otherwise be called "Toggle section".
 */
export function InAPanel() {
  return (
    <div style={panel}>
      <DetailsCard label="General info" defaultOpen withDivider leftNode={<Icon source={Person} size="small" />}>
        Anna Nowak, Wrocław
        <br />
        Local time 14:20
      </DetailsCard>
      <DetailsCard
        label="Tags"
        secondaryLabel="2 tags"
        withDivider
        headerAction={{
          icon: MoreHoriz,
          actionMenuLabel: "Tag actions",
          options: [{ key: "edit", element: "Edit tags" }],
        }}
      >
        refund, damaged
      </DetailsCard>
      <DetailsCard label={<em>Visited pages</em>} toggleAriaLabel="Visited pages">
        /shoes
      </DetailsCard>
    </div>
  );
}

/**
 * Starts open, so the label is hidden at first and shows once the card is closed.
 */
export function LabelThatMakesRoom() {
  return (
    <div style={panel}>
      <DetailsCard label="Summary" hideLabelOnOpen defaultOpen leftNode={<Icon source={Edit} size="small" />}>
        The customer asks where parcel 1284 is. It left the warehouse on Monday, and the carrier says Thursday.
      </DetailsCard>
    </div>
  );
}

/**
 * With `isLabelClickable` off, only the chevron button folds the card.
 */
export function FullBleedImage() {
  return (
    <div style={panel}>
      <DetailsCard label="Last order" defaultOpen fullSpaceContent isLabelClickable={false}>
        <div style={{ height: 80, background: "var(--surface-accent-emphasis-low-info)" }} />
      </DetailsCard>
    </div>
  );
}
