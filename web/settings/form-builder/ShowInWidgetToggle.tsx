/*
 * Provides the "Show in widget" switch as a working toggle, a read-only one that gives its reason
 * in a tooltip, and a skeleton. `useOptimisticSwitch` makes the props that the working toggle
 * takes. While a write runs, the hook's pending value hides the stored one; afterwards the stored
 * value shows again, whether the write succeeded or failed.
 */
import { useId, useState } from "react";
import { FieldLabel } from "@/design-system/field/FieldLabel";
import { Flex } from "@/design-system/flex/Flex";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Switch } from "@/design-system/switch/Switch";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./FormBuilder.module.css";

const LABEL = "Show in widget";

export interface SwitchControl {
  on: boolean;
  isToggling: boolean;
  onChange: (isOn: boolean) => void;
}

/** A switch that saves at once. It shows the new state until `write`, which reports its own outcome, has ended. */
export function useOptimisticSwitch(stored: boolean, write: (isOn: boolean) => Promise<unknown>): SwitchControl {
  // Undefined means that no write is running, so `false` has to count as a pending value. With
  // `stored` true and a switch-off under way, `pending ?? stored` gives false, where `||` would
  // still give true.
  const [pending, setPending] = useState<boolean>();
  return {
    on: pending ?? stored,
    isToggling: pending !== undefined,
    onChange(isOn) {
      setPending(isOn);
      void write(isOn).finally(() => setPending(undefined));
    },
  };
}

export function ShowInWidgetToggle({ isToggling, ...control }: SwitchControl & { disabled?: boolean }) {
  const id = useId();
  return (
    <Flex gap="var(--spacing-2)">
      <Switch {...control} id={id} state={isToggling ? "loading" : "regular"} />
      <FieldLabel htmlFor={id}>{LABEL}</FieldLabel>
    </Flex>
  );
}

export function ReadOnlyShowInWidgetToggle({ on, readOnlyReason }: { on: boolean; readOnlyReason: string }) {
  const id = useId();
  // The wrapper carries the role, state and focus, while `inert` keeps the drawn switch and label
  // out of the tab order and the accessibility tree.
  const trigger = (
    // biome-ignore lint/a11y/useSemanticElements: a disabled input can't take the focus that shows the reason.
    <div
      role="checkbox"
      tabIndex={0}
      aria-checked={on}
      aria-disabled="true"
      aria-label={LABEL}
      aria-describedby={id}
      className={styles["read-only-toggle"]}
    >
      <Flex inert gap="var(--spacing-2)">
        <Switch on={on} disabled />
        <FieldLabel>{LABEL}</FieldLabel>
      </Flex>
    </div>
  );
  return (
    <Flex>
      <Tooltip id={id} kind="invert" placement="top" portal includeShowDelay triggerRenderer={trigger}>
        {readOnlyReason}
      </Tooltip>
    </Flex>
  );
}

export const ShowInWidgetToggleSkeleton = () => <SkeletonText animated width={140} height={20} />;
