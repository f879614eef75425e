/*
 * Lets the user edit a report target in place or ask for an estimate. Typed text is sanitized,
 * parsed and validated, then divided by the target's scale and saved, while local state already
 * shows the new value. That state gives way when the target's own value changes or the save fails.
 * `useUnsavedText` sits between the inline editor and `change`: it receives the displayed text and
 * the save callback, and returns what the editor is given.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { Sparkles } from "@/icons/lib/Sparkles";
import { track } from "@/services/analytics/analytics.instance";
import type { TargetMetric } from "@/services/reports/report-metrics";
import { useUnsavedText } from "@/stores/unsaved-texts";
import type { ReportName } from "../report-names";
import { OPERATOR_SIGNS, type ResolvedTarget } from "./report-target";
import styles from "./TargetSummary.module.css";
import { formatTargetValue, parseTargetInput, sanitizeTargetInput } from "./target-input";
import { useEstimateTarget } from "./use-estimate-target";
import { useSetTarget } from "./use-set-target";

export interface TargetEditorOptions {
  editPrefix?: string;
  editSuffix?: string;
  allowDecimal?: boolean;
  /** Returns an error text for a value that is not allowed. */
  validate?: (value: number) => string | null | undefined;
}

interface EditableTargetProps extends TargetEditorOptions {
  metric: TargetMetric;
  target: ResolvedTarget;
  formatValue: (value: number) => string;
  reportName: ReportName;
}

/**
 * Used as a ref callback, which React calls with the input on mount and with null on unmount.
 * Defined outside the component, it keeps its identity, so typing doesn't run it again and select
 * the text anew.
 */
const focusAndSelect = (input: HTMLInputElement | null) => {
  input?.focus();
  input?.select();
};

export function EditableTarget(props: EditableTargetProps) {
  const { metric, target, formatValue, editPrefix, editSuffix, reportName, validate } = props;
  // A whole daily count is a fraction per hour.
  const allowDecimal = props.allowDecimal || target.scale < 1;
  const { setTarget, isPending: isSaving } = useSetTarget();
  const { estimateTarget, isPending: isEstimating } = useEstimateTarget();
  const isBusy = isSaving || isEstimating;
  const analytics = { report_name: reportName };

  // The value being saved, with the target value it was entered over, so that a later change of
  // the target can be noticed.
  const [pending, setPending] = useState<{ value: number; replaced: number }>();
  // Setting state while rendering makes React render again before anything is painted. When 20 is
  // changed to 25, `pending` holds 25 and 20: the display shows 25 while the target still reads
  // 20, and follows the target once it reads anything else.
  if (pending && pending.replaced !== target.value) setPending(undefined);
  const shown = pending?.value ?? target.value;
  const sign = OPERATOR_SIGNS[target.operator];

  /** Resolves to whether the target was saved. */
  async function change(text: string): Promise<boolean> {
    const value = parseTargetInput(text, allowDecimal);
    // Compared with the shown value, so submitting unchanged text, as a click outside can do,
    // saves nothing.
    if (isBusy || value === undefined || value === shown) return false;
    const error = validate?.(value);
    if (error) {
      showToast({ kind: "error", content: error });
      return false;
    }
    setPending({ value, replaced: target.value });
    // The edited number is in scaled units and is converted back: at a scale of 0.5, typing 10
    // saves 20.
    const isSaved = await setTarget(metric, value / target.scale);
    if (isSaved) track().reportsTargetCustomiseConfirmed(analytics);
    else setPending(undefined);
    return isSaved;
  }

  const text = formatTargetValue(shown, allowDecimal);
  // The field name includes the scale, which tells apart targets of one metric that are edited at
  // different scales.
  const { save, keeper } = useUnsavedText({
    field: `${metric} target ${target.scale}`,
    value: text,
    onSave: change,
    checksConflicts: true,
  });

  function estimate() {
    track().reportsTargetEstimate(analytics);
    estimateTarget(metric);
  }

  return (
    <>
      <InlineEdit
        {...keeper}
        value={text}
        autoSubmitOnOutsideClick
        showActionButtons={false}
        onSave={save}
        onEditModeChange={(isEditing) => isEditing && track().reportsTargetCustomiseClicked(analytics)}
        renderView={() => (
          <Text bold>
            {sign} {formatValue(shown)}
          </Text>
        )}
        renderEdit={({ value, onChange }) => (
          <Text as="label" className={styles.pill}>
            {sign} {editPrefix}
            <input
              ref={focusAndSelect}
              aria-label="Target value"
              maxLength={9}
              inputMode={allowDecimal ? "decimal" : "numeric"}
              className={styles.pill__input}
              value={value}
              onChange={(event) => onChange(sanitizeTargetInput(event.target.value))}
            />
            {editSuffix}
          </Text>
        )}
      />
      <Button
        kind="plain"
        size="xs"
        icon={Sparkles}
        tooltipContent="Estimate"
        tooltipProps={{ placement: "bottom" }}
        disabled={isSaving}
        loading={isEstimating}
        onClick={estimate}
      />
    </>
  );
}
