import { type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import type { PickerRun } from "../toolbar/toolbar-action.types";
import type { ActionPickerOption } from "./action-picker-option";
import { loadingActionPickerOption } from "./action-picker-options";
import type { TriggerHold } from "./action-picker-trigger";
import { getPickerFoldSize, type PickerFoldSize } from "./picker-fold";

interface RunInProgress {
  key: string;
  label: string;
  icon: ReactNode;
  isNested: boolean;
  foldFrom?: PickerFoldSize;
}

interface ActionPickerRunsOptions {
  /** The rows on screen, ranked for the query. */
  actionOptions: readonly ActionPickerOption[];
  popoverRef: RefObject<HTMLElement | null>;
  holdTrigger: () => TriggerHold;
  /** What an option reads while it runs, by key. */
  runningLabels?: Record<string, string>;
}

/** The running child shimmers in its flyout, where no other can be chosen meanwhile. */
const showNestedRun = (option: ActionPickerOption, { key, label, icon }: RunInProgress): ActionPickerOption =>
  option.children?.some((child) => child.key === key)
    ? {
        ...option,
        children: option.children.map((child) =>
          child.key === key ? loadingActionPickerOption(key, label, icon) : { ...child, isInert: true },
        ),
      }
    : option;

/** Shows an option's run in the picker. Its success removes the typed trigger; a failure leaves it for another try. */
export function useActionPickerRuns({
  actionOptions,
  popoverRef,
  holdTrigger,
  runningLabels,
}: ActionPickerRunsOptions) {
  const [running, setRunning] = useState<RunInProgress>();
  const abortRun = useRef<() => void>(undefined);
  useEffect(() => () => abortRun.current?.(), []);

  function startRun({ key, label, leadingIcon }: ActionPickerOption, run: PickerRun): void {
    abortRun.current?.();
    const hold = holdTrigger();
    const controller = new AbortController();
    abortRun.current = () => {
      controller.abort();
      hold.remove();
    };
    const isNested = !actionOptions.some((option) => option.key === key);
    setRunning({
      key,
      label: runningLabels?.[key] ?? label,
      icon: leadingIcon,
      isNested,
      foldFrom: getPickerFoldSize(popoverRef.current),
    });
    const settle = (endHold: () => void) => () => {
      if (controller.signal.aborted) return;
      endHold();
      setRunning(undefined);
    };
    // A run reports its own failure.
    run(controller.signal).then(settle(hold.remove), settle(hold.release));
  }

  function getOptions(): readonly ActionPickerOption[] {
    if (!running) return actionOptions;
    if (running.isNested) return actionOptions.map((option) => showNestedRun(option, running));
    return [loadingActionPickerOption(running.key, running.label, running.icon)];
  }

  return { options: getOptions(), foldFrom: running?.isNested ? undefined : running?.foldFrom, startRun };
}
