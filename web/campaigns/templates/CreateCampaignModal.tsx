/*
 * Opens a modal in which picking a template leads to the campaign editor. The template grid
 * reports the pick, the modal records it for analytics, and the router then goes to a URL that
 * carries the template and the team. A loader covers the body while the navigation runs.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Loader } from "@/design-system/loader/Loader";
import { ModalBase } from "@/design-system/modal/ModalBase";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Close } from "@/icons/lib/Close";
import { track } from "@/services/analytics/analytics.instance";
import { CampaignAnalyticsElement, campaignPayloads } from "../campaign-analytics";
import { buildCampaignTemplateUrl, hasSmartCampaigns } from "../campaign-paths";
import { buildTemplatePreviewCampaign } from "./build-campaign";
import { CampaignTemplates } from "./CampaignTemplates";
import styles from "./CreateCampaignModal.module.css";
import type { CampaignTemplate } from "./campaign-template.types";

const TITLE = "Add new campaign";

/**
 * The same groupId fills the previews, the tracked campaign and the editor URL.
 */
interface CreateCampaignModalProps {
  groupId: string;
  onClose: () => void;
  /** For a screen that stays: called when the navigation has ended or was blocked. */
  onNavigated?: () => void;
}

export function CreateCampaignModal({ groupId, onClose, onNavigated }: CreateCampaignModalProps) {
  const navigate = useNavigate();
  const [isLoading, setIsLoading] = useState(false);

  async function openEditor(template: CampaignTemplate) {
    // Ignores further picks once the loading state has rendered, so one navigation isn't started
    // on top of another.
    if (isLoading) return;
    // Nothing here sets this back to false. A caller whose screen survives the navigation has to
    // take the modal away in onNavigated.
    setIsLoading(true);
    // Built for the tracking payload only; the editor gets just the ids and the category through
    // the URL.
    const campaign = buildTemplatePreviewCampaign(template, groupId);
    track().campaignsEditorOpened(
      campaignPayloads.campaignsEditorOpened(campaign, CampaignAnalyticsElement.TemplateCard),
    );
    // Awaited so that onNavigated runs after the navigation and not at the click.
    await navigate(buildCampaignTemplateUrl(template.id, template.category, groupId));
    onNavigated?.();
  }

  return (
    <ModalPortal>
      <ModalBase
        variant="fullSpaceContent"
        aria-label={TITLE}
        closeOnOverlayPress
        className={classNames(styles.modal, hasSmartCampaigns() && styles["modal--wide"])}
        onClose={onClose}
      >
        <div className={styles.header}>
          <Heading as="h2" size="sm">
            {TITLE}
          </Heading>
          <Button
            type="button"
            kind="plain"
            size="sm"
            icon={Close}
            aria-label="Close"
            title="Close"
            onClick={onClose}
          />
        </div>
        <div className={styles.body}>
          <CampaignTemplates groupId={groupId} onTemplateSelect={openEditor} />
          {isLoading && (
            <div className={styles.loading}>
              <Loader size="xl" />
            </div>
          )}
        </div>
      </ModalBase>
    </ModalPortal>
  );
}
