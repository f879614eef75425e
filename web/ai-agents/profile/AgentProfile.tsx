/*
 * Lays out the fields that belong to the agent in the route, in one of two orders that an
 * environment flag chooses. With the flag, image and name lead as a header of their own; without
 * it, the name field shares a row with the status, and the teams come before the languages. The
 * section is keyed by the agent's id, so moving to another agent remounts the fields and drops
 * their local state, open editors included.
 */
import { useParams } from "react-router";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import styles from "./AgentProfile.module.css";
import { AiAgentIdentity } from "./identity/AiAgentIdentity";
import { AiAgentNameField } from "./identity/AiAgentNameField";
import { LanguagesField } from "./reach/LanguagesField";
import { TeamSelector } from "./reach/TeamSelector";
import { AcceptChatsStatus } from "./status/AcceptChatsStatus";
import { CustomInstructions } from "./voice/CustomInstructions";
import { AnswerLengthField, ToneOfVoiceField } from "./voice/VoiceFields";

const Voice = () => (
  <div className={styles.pair}>
    <ToneOfVoiceField />
    <AnswerLengthField />
  </div>
);

/** Everything that shapes one AI agent. Each field saves itself. */
export function AgentProfile() {
  const { agentId } = useParams();
  const hasSkills = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  return (
    // An open editor belongs to the agent that it was opened for.
    <section key={agentId} aria-label="AI Agent profile" className={styles.profile}>
      {hasSkills ? (
        <>
          <AiAgentIdentity />
          <Voice />
          <CustomInstructions singleLinePreview />
          <LanguagesField />
          <TeamSelector />
        </>
      ) : (
        <>
          <div className={styles.identity}>
            <AiAgentNameField />
            <AcceptChatsStatus />
          </div>
          <TeamSelector />
          <LanguagesField />
          <Voice />
          <CustomInstructions />
        </>
      )}
    </section>
  );
}
