import { type ReactNode, Suspense } from "react";
import { useParams } from "react-router";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Permission } from "@/services/permissions/permissions";
import styles from "./AiAgentOverview.module.css";
import { OverviewIdentityLink } from "./OverviewIdentityLink";
import { OverviewKnowledgeGaps } from "./OverviewKnowledgeGaps";
import { OverviewStatus } from "./OverviewStatus";
import { PerformanceData } from "./PerformanceData";
import { SetupTiles } from "./SetupTiles";

/** A part of the page that waits for its own data and fails alone. */
const Section = ({ children }: { children: ReactNode }) => (
  <ContentBoundary>
    <Suspense>{children}</Suspense>
  </ContentBoundary>
);

/** An AI agent's home: who it is, how far it is set up, how it did last week and what it couldn't answer. */
export function AiAgentOverview() {
  const { agentId = "" } = useParams();
  return (
    <div className={styles.overview}>
      <div className={styles.overview__content}>
        <div className={styles.overview__head}>
          <Section>
            <OverviewIdentityLink agentId={agentId} />
          </Section>
          <Section>
            <OverviewStatus agentId={agentId} />
          </Section>
        </div>
        <Section>
          <SetupTiles agentId={agentId} />
        </Section>
        <Section>
          <RestrictAccess featurePermission={Permission.MessagingModuleAccess}>
            <PerformanceData agentId={agentId} />
          </RestrictAccess>
        </Section>
        <OverviewKnowledgeGaps agentId={agentId} />
      </div>
    </div>
  );
}
