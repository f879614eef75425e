/*
 * Shows the campaign's active period in the editor header and lets the user change or clear it in
 * a popover. The form's two date texts are the source of truth: they are parsed on each render and
 * written back by setSchedule, which also closes the popover. Local state holds just whether the
 * popover is open.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { FilterTag } from "@/design-system/filter/FilterTag";
import { Popover } from "@/design-system/popover/Popover";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Calendar } from "@/icons/lib/Calendar";
import { useCampaignForm } from "../form/form-context";
import { ScheduleDatePicker } from "./ScheduleDatePicker";

/**
 * An empty text means that the date isn't set. Without the check it would become an invalid date,
 * on which toISOString throws.
 */
const toDate = (text: string) => (text ? new Date(text) : null);
const formatDay = (date: Date) => formatDate(date.toISOString(), DateFormat.DateOnlyMedium);

function describeSchedule(start: Date | null, end: Date | null): string | undefined {
  if (start && end) return `${formatDay(start)} – ${formatDay(end)}`;
  if (start) return `From ${formatDay(start)}`;
  return end ? `Until ${formatDay(end)}` : undefined;
}

/** The calendar returns midnight, but a campaign runs through its last day. */
const toEndOfDay = (day: Date) => new Date(new Date(day).setHours(23, 59, 59, 999));

export function CampaignScheduleControl() {
  const { values, change } = useCampaignForm();
  const [isOpen, setIsOpen] = useState(false);
  const [start, end] = [toDate(values.activeFrom), toDate(values.activeUntil)];
  const schedule = describeSchedule(start, end);
  // The stored end is the last millisecond of its day, so a campaign that ends today isn't marked
  // as ended until midnight.
  const hasEnded = end !== null && end.getTime() < Date.now();

  // Serves both the picker and the tag's remove button, which passes null twice and so stores two
  // empty texts.
  function setSchedule(from: Date | null, until: Date | null) {
    // The start is stored as it comes, while an end on the 10th becomes 23:59:59.999 on the 10th,
    // local time.
    change({ activeFrom: from?.toISOString() ?? "", activeUntil: until ? toEndOfDay(until).toISOString() : "" });
    setIsOpen(false);
  }

  const trigger = schedule ? (
    <FilterTag
      size="sm"
      kind="secondary"
      filterName="Schedule"
      icon={Calendar}
      value={schedule}
      tooltipContent={hasEnded ? `${schedule}. This period has passed, so visitors won't see the campaign.` : schedule}
      tooltipMode="always"
      hasError={hasEnded}
      isOpen={isOpen}
      onRemove={() => setSchedule(null, null)}
    />
  ) : (
    <Button kind="plain" size="sm" icon={Calendar} aria-expanded={isOpen}>
      Schedule
    </Button>
  );

  return (
    <Popover
      portal
      placement="bottom-start"
      ariaLabel="Choose date"
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={trigger}
    >
      <ScheduleDatePicker selected={{ start, end }} onSelect={setSchedule} onClose={() => setIsOpen(false)} />
    </Popover>
  );
}
