/*
 * Shows a card with one automation for qualified leads and, below it, a link for building another
 * skill. The work behind the button is in `useCreateTicketSkillSetup`: a click calls `setup`,
 * which prepares the skill and then navigates away, while `isPending` drives the button's loading
 * state. The link to the skill builder passes the qualification settings as its `from`, the same
 * path that the hook gives as the skill's origin.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import { Tickets } from "@/icons/lib/Tickets";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import styles from "./Qualification.module.css";
import { useCreateTicketSkillSetup } from "./use-create-ticket-skill-setup";

/** What can happen by itself once a lead is qualified. */
export function QualificationSkills() {
  // `isPending` is there for the requests that `setup` makes before it navigates. The click
  // handler can drop the returned promise, since the hook hands its error message to
  // `useAsyncAction` and nothing here waits for the result.
  const { setup, isPending } = useCreateTicketSkillSetup();
  return (
    <>
      <div className={styles.card}>
        <Text as="div" bold>
          Automate the next step
        </Text>
        <div className={styles.skill}>
          <Icon source={Tickets} size="small" />
          <Text>Create a ticket</Text>
          <InfoNote text="About Create a ticket">
            <div>Creates tickets only for qualified leads with an email address.</div>
            <div>
              Emails can be collected with a <RouteLink to={SettingsPaths.FORMS}>form</RouteLink>,{" "}
              <RouteLink to={getAiAgentPaths().section}>AI Agent</RouteLink> or manually while chatting.
            </div>
          </InfoNote>
          <Button
            kind="plain"
            size="sm"
            loading={isPending}
            tooltipContent="Configure before activating"
            tooltipProps={{ triggerClassName: styles.skill__setup }}
            onClick={() => void setup()}
          >
            Setup
          </Button>
        </div>
      </div>
      <Text as="div" size="sm" className={styles.guidance}>
        Need another action? Build a{" "}
        <RouteLink to={buildSkillBuilderPath({ from: SettingsPaths.QUALIFICATION })}>custom skill</RouteLink>.
      </Text>
    </>
  );
}
