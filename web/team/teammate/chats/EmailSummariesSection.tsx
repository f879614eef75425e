/*
 * Lets viewers choose, on their own profile, which summary emails they get. Each checkbox adds its
 * subscription to one shared draft list or takes it out, and an option whose flag or permission is
 * missing isn't drawn.
 */
import { xor } from "es-toolkit";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { AgentEmailSubscription } from "@/services/configuration/configuration.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { usePermission } from "@/services/permissions/use-permission";
import { useTeammate } from "../teammate-context";

export function EmailSummariesSection() {
  const { isMe } = useTeammate();
  // The subscriptions belong to the agent in chats.
  const hasChats = usePermission("MessagingModuleAccess");
  const hasDaily = useEnvironmentFlag(EnvironmentFlag.DailySummaryEmailSetting) && hasChats;
  const canGetWeekly = usePermission("AccessWeeklySummaryEmail");
  const hasWeekly = useEnvironmentFlag(EnvironmentFlag.SummaryEmailSettings) && canGetWeekly;
  // With neither option available the whole section goes, so its title never stands above an empty
  // list.
  if (!isMe || (!hasDaily && !hasWeekly)) return null;
  return (
    <SettingsSection title="Email summaries" description="Choose which summary emails you want to receive.">
      {hasDaily && (
        <EmailSummaryCheckbox
          subscription={AgentEmailSubscription.DailySummary}
          label="Send me daily summary emails"
          description="Get a recap of your chats and more every day."
        />
      )}
      {hasWeekly && (
        <EmailSummaryCheckbox
          subscription={AgentEmailSubscription.WeeklySummary}
          label="Send me weekly summary emails"
          description="Get a recap of your chats, tickets, leads, sales, and more every week."
        />
      )}
    </SettingsSection>
  );
}

interface EmailSummaryCheckboxProps {
  subscription: AgentEmailSubscription;
  label: string;
  description: string;
}

/**
 * An undefined list is not the same as an empty one: it disables the checkbox, while an empty list
 * leaves it unchecked but usable.
 */
function EmailSummaryCheckbox({ subscription, label, description }: EmailSummaryCheckboxProps) {
  const { values, edit } = useTeammate();
  const subscriptions = values.emailSubscriptions;
  // Xor works as a toggle: with A and B in the list, toggling B leaves A, and toggling it again
  // gives both. Sorting makes the result independent of the order of clicks, so turning an option
  // off and on doesn't reorder the list.
  return (
    <Checkbox
      description={description}
      checked={subscriptions?.includes(subscription) ?? false}
      disabled={!subscriptions}
      onChange={() => edit("emailSubscriptions", xor(subscriptions ?? [], [subscription]).sort())}
    >
      {label}
    </Checkbox>
  );
}
