/*
 * Renders a fixed, centred notice with two ways on: a primary button that navigates to the
 * sign-out path, and a support chat button. The page takes no props and reads no error, so whoever
 * renders it has already settled that the network is the cause.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { AppPaths } from "@/foundation/paths/location-paths";
import { ShieldLock } from "@/icons/lib/ShieldLock";
import { ChatWithUsButton } from "./ChatWithUsButton";

/** Shown when the agent's IP address isn't on the workspace's allowlist. */
export function IpRestrictedPage() {
  const navigate = useNavigate();
  return (
    <EmptyState
      centered
      icon={<Icon source={ShieldLock} />}
      title="You can’t log in from this network"
      description="Access to this workspace is limited to approved IP addresses. Contact your admin to get access."
      actions={
        <>
          <Button kind="primary" onClick={() => navigate(AppPaths.signOut)}>
            Back to login
          </Button>
          <ChatWithUsButton />
        </>
      }
    />
  );
}
