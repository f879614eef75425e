import { Outlet } from "react-router";
import { Page } from "@/design-system/page/Page";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { Permission } from "@/services/permissions/permissions";

interface ChatRulesLayoutProps {
  title: string;
  /** In pixels: the width of the line above the block, the block's height, the width of the line below. */
  skeleton: [above: number, block: number, below: number];
}

/** The navigation has no entry for these screens yet. */
function ChatRulesLayout({ title, skeleton: [above, block, below] }: ChatRulesLayoutProps) {
  const skeleton = (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading">
      <SkeletonText width={above} />
      <SkeletonText width="100%" height={block} />
      <SkeletonText width={below} />
    </SkeletonWrapper>
  );
  return (
    <RestrictAccess
      featurePermission={Permission.ManageChatBasicRules}
      featureDeniedFallback={<Redirect to={SettingsPaths.ROOT} />}
    >
      <Page title={title} width="form-md" skeleton={skeleton}>
        <Outlet />
      </Page>
    </RestrictAccess>
  );
}

/** @public */
export const FileSharingLayout = () => <ChatRulesLayout title="File sharing" skeleton={[240, 96, 320]} />;

/** @public */
export const ChatTranscriptsLayout = () => <ChatRulesLayout title="Chat transcripts" skeleton={[380, 36, 200]} />;
