/*
 * Shows a dialog that bans one IP address for a chosen number of days. The form keeps both fields
 * as strings; the schema trims and checks the address, and the days become a number just before
 * the request. After a successful request the shared bans query is invalidated and the ban is
 * tracked; if the request throws, neither happens.
 */
import { z } from "zod";
import { BAN_DURATIONS, DEFAULT_BAN_DAYS } from "@/customer-details/ban/ban-durations";
import { getBanEventProperties } from "@/customer-details/ban/ban-event";
import { RadioGroupField, TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { unwrap } from "@/foundation/http/api-client";
import { track } from "@/services/analytics/analytics.instance";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { customerBansClient } from "@/services/configuration/customer-bans.instance";

const ipAddress = z.union([z.ipv4(), z.ipv6()]);

const schema = z.object({
  ip: z
    .string()
    .trim()
    .refine((text) => ipAddress.safeParse(text).success, "Enter a valid IP address."),
  days: z.string(),
});

const DURATIONS = BAN_DURATIONS.map(({ days, label }) => ({ value: String(days), label }));

async function ban({ ip, days }: z.output<typeof schema>): Promise<void> {
  await unwrap(customerBansClient().ban({ ip, days: Number(days) }));
  // Not awaited, so the dialog needn't wait for the list to reload.
  void customerBansQuery.invalidate();
  track().chatVisitorBanned(getBanEventProperties());
}

export function BanByIpModal({ onClose }: { onClose: () => void }) {
  const form = useSchemaForm({ schema, saved: { ip: "", days: String(DEFAULT_BAN_DAYS) } });
  return (
    <FormModal
      form={form}
      title="Ban customer"
      description="Nobody will be able to start a chat from this IP address."
      submitLabel="Ban customer"
      submitKind="destructive"
      onSubmit={ban}
      successMessage="Customer banned."
      errorMessage="Customer not banned."
      onClose={onClose}
    >
      <TextField control={form.control} name="ip" labelText="IP address" placeholder="Such as 203.0.113.7" />
      <RadioGroupField control={form.control} name="days" labelText="Ban for" options={DURATIONS} />
    </FormModal>
  );
}
