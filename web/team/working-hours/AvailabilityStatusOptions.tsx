/*
 * Offers the login status of a teammate as three radio buttons, controlled by `value`. An
 * undefined value leaves them all unchecked.
 */
import { useId } from "react";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

interface AvailabilityStatusOptionsProps {
  value: AgentLoginStatus | undefined;
  onChange: (status: AgentLoginStatus) => void;
  disabled?: boolean;
}

export function AvailabilityStatusOptions({ value, onChange, disabled = false }: AvailabilityStatusOptionsProps) {
  // The radios need a common name to form one group, and a generated one keeps two instances on a
  // page apart.
  const name = useId();
  const hasWorkingHours = useEnvironmentFlag(EnvironmentFlag.WorkingHoursTeammateProfile);
  const bind = (status: AgentLoginStatus) => ({
    name,
    disabled,
    checked: value === status,
    onChange: () => onChange(status),
  });
  // The third button's `disabled` must follow the spread to override it. With the flag off, a
  // stored working-hours status still shows as checked but can't be picked.
  return (
    <FieldGroup role="radiogroup" aria-label="Availability after login">
      <RadioButton {...bind(AgentLoginStatus.AcceptingChats)}>Accept chats</RadioButton>
      <RadioButton {...bind(AgentLoginStatus.NotAcceptingChats)}>Don't accept chats</RadioButton>
      <RadioButton
        {...bind(AgentLoginStatus.WorkScheduler)}
        disabled={disabled || !hasWorkingHours}
        description="Chat availability follows working hours. Time zones match each teammate's location."
      >
        Follow working hours
      </RadioButton>
    </FieldGroup>
  );
}
