/*
 * Offers a link to the guide for manual installation, preceded by an invitation for a developer if
 * the user may invite teammates. The link's text starts with a capital only when no invitation
 * comes before it, and isSetup changes the lead-in, the style and the closing full stop.
 */
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { getGuideUrl } from "../installation-methods";
import styles from "./Websites.module.css";

export function HelpLine({ isSetup = false }: { isSetup?: boolean }) {
  const canInvite = useCanInviteTeammates();
  return (
    <Text as="div" className={isSetup ? styles["setup-help"] : styles.quiet}>
      {isSetup ? <div>Need help with setup?</div> : "Need help? "}
      {canInvite && (
        <>
          <LinkButton onClick={() => inviteTeammates()}>Invite a developer</LinkButton> or{" "}
        </>
      )}
      <ExternalLink href={getGuideUrl("manual")}>{canInvite ? "read the guide" : "Read the guide"}</ExternalLink>
      {isSetup && "."}
    </Text>
  );
}
