/*
 * Lays out the chat settings of a teammate: the limit of concurrent chats, the availability after
 * login and the chat teams. The sections read saved and draft values from the teammate context and
 * write back through it, and nothing here sends a request. Editing rights are worked out once at
 * the top and passed to the first two sections, and a teammate without a chat agent gets a notice
 * instead.
 */
import { useCallback, useState } from "react";
import { useSearchParams } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { classNames } from "@/design-system/class-names";
import { FieldError } from "@/design-system/field/FieldError";
import { selectWhole } from "@/design-system/focus/select-whole";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { Product } from "@/services/accounts/products/products";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { canEditSettings } from "../../roles/editor-rights";
import { AvailabilityStatusOptions } from "../../working-hours/AvailabilityStatusOptions";
import { WorkingHoursEditor } from "../../working-hours/WorkingHoursEditor";
import { MissingRecordNotice } from "../access/MissingRecordNotice";
import styles from "../Teammate.module.css";
import { useEditorField, useTeammate } from "../teammate-context";
import { HIGHLIGHT_WORKING_HOURS } from "../teammate-tabs";
import { MAX_CHATS } from "../teammate-values";
import { ChatTeamsSection } from "../teams/TeamsSections";

export function ChatSettingsSections() {
  const { chatAgent, editorRights } = useTeammate();
  if (!chatAgent) return <MissingRecordNotice subject="chats" />;
  const disabled = !canEditSettings(editorRights, Product.Quintaro);
  return (
    <>
      <ConcurrentChatsSection disabled={disabled} />
      <AvailabilitySection disabled={disabled} />
      <ChatTeamsSection />
    </>
  );
}

function ConcurrentChatsSection({ disabled }: { disabled: boolean }) {
  const { saved, values, form, edit } = useTeammate();
  // The warning compares the stored limit, not the draft, so it stays up while the user types a
  // lower number.
  const { maxChatsCount: storedLimit = 0 } = saved;
  // The box may be empty while the user replaces its number. Until then the stored one holds.
  const [typed, setTyped] = useState<string>();
  const error = form.formState.errors.maxChatsCount?.message;

  // Keeps a usable number in the draft whatever the box holds. Typing 5 stores 5 and clears typed.
  // Clearing the box parses to NaN, so the box stays empty while the draft returns to the saved
  // limit. A 0 is treated the same way. Leaving the box drops the typed text and shows the draft
  // again.
  function handleChange(text: string): void {
    const limit = Number.parseInt(text, 10);
    setTyped(limit ? undefined : text);
    edit("maxChatsCount", limit || saved.maxChatsCount);
  }

  // The value uses ?? because an empty typed text must win over the draft number. With || the box
  // would refill as soon as it was cleared.
  return (
    <SettingsSection title="Concurrent chats">
      {storedLimit > MAX_CHATS && (
        <Alert kind="warning" variant="inline">
          {`Your chat limit is set to a custom value of ${storedLimit}. If you change this value, you won't be able to restore it.`}
        </Alert>
      )}
      <div className={styles.stack}>
        <div className={styles.limit}>
          <NumericInput
            aria-label="Concurrent chats limit"
            min={1}
            max={MAX_CHATS}
            value={typed ?? String(values.maxChatsCount ?? "")}
            disabled={disabled}
            error={error !== undefined}
            errorMessage={error}
            onChange={handleChange}
            onBlur={() => setTyped(undefined)}
            {...selectWhole}
          />
        </div>
        <Text size="sm" className={styles.secondary}>
          Recommended: 3 chats for new teammates.
        </Text>
      </div>
    </SettingsSection>
  );
}

function AvailabilitySection({ disabled }: { disabled: boolean }) {
  const { isMe, saved, values, form, edit } = useTeammate();
  const workScheduler = useEditorField("workScheduler");
  // This follows the draft, so the hours editor appears as soon as the schedule option is picked,
  // before anything is saved.
  const followsSchedule = values.loginStatus === AgentLoginStatus.WorkScheduler;
  // Here and in the next line the hook comes first in the condition, so that it runs on every
  // render.
  const hasEditor = useEnvironmentFlag(EnvironmentFlag.WorkingHoursTeammateProfile) && followsSchedule;
  // The highlight asked for in the address goes away once the schedule option is chosen.
  const isHighlighted = useSearchParams()[0].get(HIGHLIGHT_WORKING_HOURS) === "1" && !followsSchedule;
  // React calls a ref callback again whenever its identity changes. Keeping it stable scrolls the
  // options into view once, not on every render.
  const reveal = useCallback((element: HTMLElement | null) => element?.scrollIntoView({ block: "nearest" }), []);
  const { timezone, schedule } = workScheduler.value;
  const error = form.formState.errors.loginStatus?.message;
  // Hours count where the teammate is, which only their own device knows.
  const ownZone = isMe ? currentTimeZone() : undefined;

  // On the viewer's own profile the time zone moves with the status. If Europe/Warsaw is saved and
  // the device is in America/New_York, picking the schedule puts New York in the draft, and
  // picking another status brings Warsaw back. On somebody else's profile the zone is left alone.
  function chooseStatus(status: AgentLoginStatus): void {
    edit("loginStatus", status);
    const isFollowed = status === AgentLoginStatus.WorkScheduler;
    if (ownZone) workScheduler.onChange({ timezone: isFollowed ? ownZone : saved.workScheduler.timezone, schedule });
  }

  // A changed key makes React mount a new editor, which starts again from the current schedule.
  return (
    <SettingsSection title="Availability after login">
      <div ref={isHighlighted ? reveal : undefined} className={classNames(isHighlighted && styles.highlighted)}>
        <AvailabilityStatusOptions value={values.loginStatus} disabled={disabled} onChange={chooseStatus} />
      </div>
      {hasEditor && (
        <WorkingHoursEditor
          key={workScheduler.key}
          initialValue={schedule}
          onChange={(next) => workScheduler.onChange({ timezone: ownZone ?? timezone, schedule: next })}
        />
      )}
      {error && <FieldError>{error}</FieldError>}
    </SettingsSection>
  );
}
