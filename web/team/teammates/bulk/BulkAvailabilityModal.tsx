/*
 * Shows a form that gives several teammates the same availability after login. It starts with the
 * accounts checked in the table and with no status chosen, and the watched values decide whether
 * it can be submitted. The working hours appear and are checked only while the status that follows
 * a schedule is selected. Saving hands the values and the chosen accounts to the submit hook,
 * whose error class tells a partial failure from a complete one.
 */
import { useWatch } from "react-hook-form";
import { z } from "zod";
import { MultiPickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Heading } from "@/design-system/heading/Heading";
import { AnimatedHeight } from "@/design-system/motion/AnimatedHeight";
import { Text } from "@/design-system/text/Text";
import type { Account } from "@/services/accounts/accounts.types";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { toAccountOption } from "../../roles/teammate-identity";
import { AvailabilityStatusOptions } from "../../working-hours/AvailabilityStatusOptions";
import { WorkingHoursEditor } from "../../working-hours/WorkingHoursEditor";
import {
  DEFAULT_SCHEDULE,
  hasWorkingHours,
  type WorkSchedulerEntry,
  workingHoursSchema,
} from "../../working-hours/working-hours";
import { PartialAvailabilityError, useBulkAvailabilitySubmit } from "./use-bulk-availability-submit";

/**
 * `loginStatus` is optional because nothing is selected at first; the submit button stays disabled
 * until it is set. `z.custom` without a check accepts any value, so the schedule is validated by
 * `isUsable` instead.
 */
const schema = z.object({
  accountIds: z.array(z.string()),
  loginStatus: z.enum(AgentLoginStatus).optional(),
  schedule: z.custom<WorkSchedulerEntry[]>(),
});

/**
 * Both tests must pass. The time zone is only a filler for the schema, since the form doesn't ask
 * for one and the submit hook takes it from each teammate's stored settings.
 */
const isUsable = (schedule: WorkSchedulerEntry[]) =>
  hasWorkingHours(schedule) && workingHoursSchema.safeParse({ timezone: "", schedule }).success;

interface BulkAvailabilityModalProps {
  /** The teammates on offer. */
  accounts: Account[];
  selectedAccountIds: string[];
  onDone: () => void;
  onClose: () => void;
}

export function BulkAvailabilityModal({ accounts, selectedAccountIds, onDone, onClose }: BulkAvailabilityModalProps) {
  const form = useSchemaForm({ schema, saved: { accountIds: selectedAccountIds, schedule: DEFAULT_SCHEDULE } });
  const { control, setValue } = form;
  const [accountIds, loginStatus, schedule] = useWatch({ control, name: ["accountIds", "loginStatus", "schedule"] });
  const submit = useBulkAvailabilitySubmit();
  // Going through `accounts` turns the picked ids back into accounts and ignores an id that is not
  // on offer. The count, the disabled state and the submission all use this list, so they can't
  // disagree.
  const chosen = accounts.filter(({ account_id }) => accountIds.includes(account_id));
  // The schedule stays in the form when another status is picked, so the editor shows it again on
  // switching back. An unusable schedule then doesn't block saving, and the submit hook doesn't
  // send it.
  const followsSchedule = loginStatus === AgentLoginStatus.WorkScheduler;
  return (
    <FormModal
      form={form}
      title="Availability settings"
      size="large"
      closeOnOverlayPress={false}
      submitLabel="Save availability"
      submitDisabled={!loginStatus || chosen.length === 0 || (followsSchedule && !isUsable(schedule))}
      successMessage="Availability updated."
      errorMessage={(error) =>
        error instanceof PartialAvailabilityError
          ? "Failed to update availability for some teammates"
          : "Failed to update availability"
      }
      onSubmit={() => loginStatus && submit({ loginStatus, schedule }, chosen)}
      {...{ onDone, onClose }}
    >
      <MultiPickerField
        control={control}
        name="accountIds"
        labelText="Selected teammates"
        labelRightNode={<Text size="sm">{chosen.length} selected</Text>}
        placeholder=""
        floatingStrategy="fixed"
        options={accounts.map(toAccountOption)}
      />
      <Heading as="h3" size="xs">
        Set availability after login
      </Heading>
      <AvailabilityStatusOptions value={loginStatus} onChange={(status) => setValue("loginStatus", status)} />
      <AnimatedHeight>
        {followsSchedule && (
          <WorkingHoursEditor initialValue={schedule} onChange={(next) => setValue("schedule", next)} />
        )}
      </AnimatedHeight>
    </FormModal>
  );
}
