/*
 * Switches the report between pre-chat and post-chat forms through a single-choice dropdown.
 * Applying a choice writes it to the shared filter state, tracks the change and closes the
 * dropdown.
 */
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { useChatFormsFilters } from "../../filters/report-filters-hooks";
import { useTrackFiltersApplied } from "../../filters/use-track-filters-applied";
import { ReportName } from "../../report-names";
import { FORM_TITLES, getFormType } from "./form-figures";

/**
 * The `FORM_TITLES` key becomes the option's value, so `choose` receives "pre_chat" or
 * "post_chat".
 */
const OPTIONS = Object.entries(FORM_TITLES).map(([value, label]) => ({ key: value, value, label }));

export function FormTypeFilter() {
  const [filters, setFilters] = useChatFormsFilters();
  const trackFiltersApplied = useTrackFiltersApplied(filters, ReportName.ChatForms);
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  function choose(value: string) {
    setFilters({ formType: { value } });
    trackFiltersApplied();
    setClose();
  }
  // `getFormType` supplies the starting value, so an unset filter shows the pre-chat form that the
  // queries also fall back to.
  return (
    <OptionsFilter<string>
      kind="primary"
      filterName="Form type"
      showLabel={false}
      tooltipMode="always"
      options={OPTIONS}
      initialValue={getFormType(filters)}
      onApply={choose}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
    />
  );
}
