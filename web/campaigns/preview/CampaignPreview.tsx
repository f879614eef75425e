import { classNames } from "@/design-system/class-names";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../model/campaign.types";
import { getCampaignMessageType } from "../model/campaign-status";
import { getUseCasePreviewContent } from "../templates/template-catalogue";
import styles from "./CampaignPreview.module.css";
import { CampaignPreviewButton, CopyRow, MessageTop, ReplyInput, splitCardButtons } from "./message-parts";
import parts from "./message-parts.module.css";
import { usePreviewScale } from "./use-preview-scale";

interface CampaignPreviewProps {
  campaign: Campaign;
  /** The maximum height in pixels. Without it the preview fits its parent, which must have a height. */
  height?: number;
  /** Templates are shown narrower, to fit their cards. */
  isTemplatePreview?: boolean;
  /** Names the sender above the message. AI campaigns always do. */
  hasAssistantPill?: boolean;
  /** Replaces the sender's name. */
  pillOverride?: string;
}

/** A campaign as a visitor sees it, scaled down to fit. */
export function CampaignPreview({
  campaign,
  height,
  isTemplatePreview,
  hasAssistantPill,
  pillOverride,
}: CampaignPreviewProps) {
  const fitsContainer = height === undefined;
  const { wrapperRef, containerRef, scale } = usePreviewScale(height ?? Number.POSITIVE_INFINITY, fitsContainer);
  const type = getCampaignMessageType(campaign);
  const element = type === "text" ? undefined : campaign.richGreetingData?.elements[0];
  // An AI campaign may store no message at all, since the AI agent writes one for each visitor.
  const content: typeof element =
    element ?? (campaign.message ? { title: campaign.message } : getUseCasePreviewContent(campaign));
  const { title, subtitle, image, buttons = [] } = content ?? {};
  const isCard = type === "card";
  const sender = campaign.isAiCampaign ? "assistant" : hasAssistantPill ? "team" : undefined;
  const buttonViews = buttons.map((button) => <ButtonView key={button.postback_id} button={button} isCard={isCard} />);
  const { code, others } = splitCardButtons(buttons, buttonViews);

  return (
    <div
      ref={containerRef}
      className={classNames(styles.container, fitsContainer && styles["container--fitting"])}
      style={{ maxHeight: height }}
    >
      <div
        ref={wrapperRef}
        className={classNames(styles.wrapper, isTemplatePreview && styles["wrapper--narrow"])}
        style={{ scale }}
      >
        <MessageTop sender={sender} name={pillOverride} />
        <div className={parts.bubble}>
          {image?.url && <img className={parts.image} src={image.url} alt={image.alternative_text ?? ""} />}
          {isCard && code && <div className={parts["card-buttons"]}>{code}</div>}
          {(title || subtitle) && (
            <div className={parts.content}>
              {title && <div className={classNames(isCard && parts.title)}>{title}</div>}
              {subtitle && <div className={parts.subtitle}>{subtitle}</div>}
            </div>
          )}
          {isCard && others.length > 0 && <div className={parts["card-buttons"]}>{others}</div>}
        </div>
        {!isCard && buttons.length > 0 && <div className={parts["quick-replies"]}>{buttonViews}</div>}
        {campaign.addon && <ReplyInput />}
      </div>
    </div>
  );
}

function ButtonView({ button: { type, text, role }, isCard }: { button: GreetingButton; isCard: boolean }) {
  if (type === "copy") return <CopyRow text={text} />;
  return <CampaignPreviewButton text={text} role={role} size={isCard ? "large" : "small"} />;
}
