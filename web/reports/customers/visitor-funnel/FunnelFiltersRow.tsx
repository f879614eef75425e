/*
 * Renders the controls above the funnel: a tag for the focused step, a picker of visible steps and
 * a scale filter. The picker offers presets and single steps in one multi-select list, so it first
 * works out which entry was clicked and then turns that into a list of steps. The row stores that
 * list through the tracked filters and drops a focus that the new list would hide. The scale comes
 * in as a prop, but changes to it go out through the same filters.
 */
import { isEqual, xor } from "es-toolkit";
import { useState } from "react";
import { Filter } from "@/design-system/filter/Filter";
import { FiltersSkeletonLoader } from "@/design-system/filter/FiltersSkeletonLoader";
import { FilterTag } from "@/design-system/filter/FilterTag";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import { ZoomIn } from "@/icons/lib/ZoomIn";
import { FUNNEL_STEP_IDS, type FunnelStepId } from "@/services/reports/visitor-funnel.types";
import { SCALE_OPTIONS } from "./funnel-graph";
import { getFunnelStep, getVisibleSteps, STEP_PRESETS } from "./funnel-steps";
import { useFunnelPathFocus, useTrackedFunnelFilters } from "./use-funnel-path-focus";
import styles from "./VisitorFunnel.module.css";

const STEPS_LABEL = "Steps";
/**
 * Presets and steps share one list and one set of keys, so a preset's key must not equal a step
 * id. The divider follows the last preset.
 */
const STEP_OPTIONS = [
  ...STEP_PRESETS.map(({ key, label }, index) => ({
    key,
    name: label,
    withDivider: index === STEP_PRESETS.length - 1,
  })),
  ...FUNNEL_STEP_IDS.map((id) => ({ key: id, name: getFunnelStep(id).label })),
];

function FunnelNodesFilter({ value, onChange }: { value: FunnelStepId[]; onChange: (steps: FunnelStepId[]) => void }) {
  // The comparison is sensitive to order, so a preset is recognized only if its steps are listed
  // in the same order as the value.
  const preset = STEP_PRESETS.find(({ steps }) => isEqual(steps, value));
  // A matching preset is ticked along with its steps, which is why its key has to be part of the
  // comparison in select.
  const selectedKeys = [...(preset ? [preset.key] : []), ...value];
  const isAll = value.length === FUNNEL_STEP_IDS.length;
  // Without a matching preset the text is a count, such as 3 of however many steps exist.
  const text = preset?.label ?? `${value.length} of ${FUNNEL_STEP_IDS.length}`;

  function select(keys: string[]) {
    // The panel reports the whole new selection, not the entry that was clicked, and the
    // difference from the old one reveals it. If visit and chat were ticked and the panel reports
    // visit, chat and lead, the result is lead.
    const [clicked] = xor(keys, selectedKeys);
    // Nothing differs when the selection comes back unchanged, so there is nothing to apply.
    if (!clicked) return;
    // A preset replaces the whole list, even when it is clicked while ticked, so it can't be
    // switched off that way. A single step is toggled instead: xor adds it if it is absent and
    // removes it if present.
    onChange(getVisibleSteps(STEP_PRESETS.find(({ key }) => key === clicked)?.steps ?? xor<string>(value, [clicked])));
  }
  // With all steps visible the tooltip repeats the short text instead of naming each step.
  return (
    <Filter
      size="sm"
      data-testid="conversion-funnel-nodes-filter"
      label={STEPS_LABEL}
      value={text}
      tooltipMode="always"
      tooltipContent={
        <FilterTooltip
          label={STEPS_LABEL}
          conjunction="and"
          values={isAll ? [text] : value.map((id) => getFunnelStep(id).label)}
        />
      }
      popoverContent={
        <PickerListPanel
          mode="multi"
          showSearch={false}
          showSelectedTags={false}
          className={styles.steps}
          listAriaLabel={STEPS_LABEL}
          options={STEP_OPTIONS}
          selectedKeys={selectedKeys}
          onSelect={(selected) => select(selected?.map(({ key }) => key) ?? [])}
        />
      }
    />
  );
}

function FunnelLogScaleFilter({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  // A scale that isn't among the options is added as an extra one, labeled with its own value, so
  // the filter can still display the current choice.
  const isKnown = SCALE_OPTIONS.some((option) => option.value === value);
  return (
    <OptionsFilter
      kind="primary"
      filterName="Scale"
      dataTestId="conversion-funnel-log-scale-filter"
      tooltipMode="always"
      options={isKnown ? SCALE_OPTIONS : [...SCALE_OPTIONS, { key: value, value, label: value }]}
      initialValue={value}
      isOpen={isOpen}
      onOpen={() => setIsOpen(true)}
      onCancel={() => setIsOpen(false)}
      onApply={(chosen) => {
        // The open state is controlled here, so applying has to close the filter itself;
        // cancelling closes it without reporting a value.
        setIsOpen(false);
        onChange(chosen);
      }}
    />
  );
}

export function FunnelFiltersRow({ logScaleValue, isLoading }: { logScaleValue: string; isLoading: boolean }) {
  const [{ funnelNodes }, change] = useTrackedFunnelFilters();
  const { focusedStep, focusedStepLabel, clearFocus } = useFunnelPathFocus();

  // Showing all steps is stored as no filter at all. If chat is focused and the new steps are
  // visit and lead, the focus goes in the same change, so the two are never stored in conflict by
  // this call. Otherwise the spread adds nothing and the focus stays.
  function changeSteps(steps: FunnelStepId[]) {
    change({
      funnelNodes: steps.length < FUNNEL_STEP_IDS.length ? { value: steps } : undefined,
      ...(focusedStep && !steps.includes(focusedStep) && { funnelPathFocus: undefined }),
    });
  }
  return (
    <div className={styles.filters}>
      {focusedStep && (
        <FilterTag
          size="sm"
          kind="secondary"
          icon={ZoomIn}
          filterName="Focus"
          value={focusedStepLabel}
          onClick={clearFocus}
          onRemove={clearFocus}
        />
      )}
      <FunnelNodesFilter value={getVisibleSteps(funnelNodes?.value)} onChange={changeSteps} />
      {isLoading ? (
        <FiltersSkeletonLoader />
      ) : (
        <FunnelLogScaleFilter value={logScaleValue} onChange={(value) => change({ funnelLogScale: { value } })} />
      )}
    </div>
  );
}
