/*
 * Shows how to connect AI assistants to the MCP server: buttons that open the ChatGPT and Claude
 * apps, and the server address to copy into other clients. All three addresses come from the
 * configuration. The route component only puts the access check around the page, and the page does
 * the tracking.
 */
import { Button } from "@/design-system/button/Button";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { Heading } from "@/design-system/heading/Heading";
import { Page } from "@/design-system/page/Page";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { useTrackIntegrationsSectionOpened } from "../use-track-integrations-analytics";
import styles from "./Integrations.module.css";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "MCP server | Settings", description: "Let AI assistants work with your Ruxo data." },
};

export default function McpRoute() {
  return (
    <RestrictSettings>
      <McpPage />
    </RestrictSettings>
  );
}

/**
 * Kept apart from `McpRoute` so that the tracking hook sits below `RestrictSettings`. It runs only
 * if the children are rendered; in the route component it would also count visits that the check
 * turns away.
 */
function McpPage() {
  useTrackIntegrationsSectionOpened("mcp");
  // The directory's `chatgpt` and `claude` rules use the same two app addresses, so a change in
  // the configuration affects their cards as well.
  const { mcpServer, chatGptApp, claudeConnector } = getConfig().developers;
  // `id` is the React key and also the link name sent to the analytics, so renaming one changes
  // the reported event.
  const assistants = [
    { id: "chatgpt_app", label: "Open in ChatGPT", url: chatGptApp },
    { id: "claude_connector", label: "Open in Claude", url: claudeConnector },
  ];
  return (
    <Page title="MCP server" width="form-lg">
      <div className={styles.mcp}>
        <section className={styles.section}>
          <Heading as="h2" size="xs">
            Connect your AI assistant
          </Heading>
          <Text as="div">
            Ruxo has a ready-made app for these assistants. Log in there with your Ruxo account to let it read and
            answer your conversations.
          </Text>
          <div className={styles.assistants}>
            {assistants.map(({ id, label, url }) => (
              <Button
                key={id}
                icon={OpenInNew}
                iconPosition="right"
                onClick={() => {
                  track().externalLinkClicked({ name: id, placement: "mcp" });
                  openExternalUrl(url);
                }}
              >
                {label}
              </Button>
            ))}
          </div>
        </section>
        <section className={styles.section}>
          <Heading as="h2" size="xs">
            Connect another client
          </Heading>
          <Text as="div">Add this address to any client that supports remote MCP servers.</Text>
          <CopyField label="Server address" value={mcpServer} />
        </section>
      </div>
    </Page>
  );
}
