/*
 * Offers the condition kinds that a rule doesn't have yet, so that each is added once at most. The
 * number left decides what renders: a disabled button with a tooltip for none, a button that adds
 * it directly for one, and a menu for more. It keeps no state, so the next offer follows from the
 * parent's updated presentKinds.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Add } from "@/icons/lib/Add";
import { ChatRoutingStrings } from "../../chat-routing-strings";
import { CONDITION_KINDS, type ConditionKind } from "../conditions";
import { CONDITION_ICONS } from "./ConditionBlock";

const { addConditionButton, conditions } = ChatRoutingStrings.editor;

interface AddConditionButtonProps {
  presentKinds: ConditionKind[];
  onAdd: (kind: ConditionKind) => void;
}

export function AddConditionButton({ presentKinds, onAdd }: AddConditionButtonProps) {
  // Filtering the constant keeps its order: with the domain present, url comes before geolocation.
  const kinds = CONDITION_KINDS.filter((kind) => !presentKinds.includes(kind));
  const [first] = kinds;
  // The button stands out only while the rule has no condition.
  const look = { kind: presentKinds.length === 0 ? "primary" : "secondary", size: "sm", icon: Add } as const;
  if (!first) {
    return (
      <Button {...look} disabled tooltipContent={conditions.allAdded}>
        {addConditionButton}
      </Button>
    );
  }
  if (kinds.length === 1) {
    return (
      <Button {...look} onClick={() => onAdd(first)}>
        {`Add ${conditions.typeNames[first]} condition`}
      </Button>
    );
  }
  return (
    <ActionMenu
      portal
      placement="bottom-start"
      aria-label={addConditionButton}
      triggerRenderer={<Button {...look}>{addConditionButton}</Button>}
      options={kinds.map((kind) => ({
        key: kind,
        element: (
          <ListItem leftNode={<Icon source={CONDITION_ICONS[kind]} size="small" />}>
            {conditions.typeLabels[kind]}
          </ListItem>
        ),
        onClick: () => onAdd(kind),
      }))}
    />
  );
}
