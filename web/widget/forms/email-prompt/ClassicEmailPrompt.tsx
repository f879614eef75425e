/*
 * Shows the e-mail prompt as a single slim row: its text, then the address editor and the offer of
 * the mobile app. With `shouldRenderMessageOnly`, the message replaces the label and the other two
 * are left out.
 */
import { EmailAt } from "@/icons/lib/EmailAt";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { CollapsibleMessageRow } from "../CollapsibleMessageRow";
import { FieldList, Information } from "../fields/field-parts";
import { EmailEditor, type PromptViewProps } from "./EmailEditor";
import { MobileAppOffer } from "./MobileAppOffer";

/**
 * Hands its props on whole, so the editor works on the same prompt state as the row around it.
 */
export function ClassicEmailPrompt(props: PromptViewProps) {
  const { avatarsEnabled, message, label, chatTransfer, shouldRenderMessageOnly } = props;
  return (
    <CollapsibleMessageRow slim icon={avatarsEnabled && <EmailAt />}>
      <FieldList>
        <Information>
          <MarkdownTemplate
            template={shouldRenderMessageOnly ? message : label}
            preserveLists
            linkComponent={TextLink}
          />
        </Information>
        {!shouldRenderMessageOnly && (
          <>
            <EmailEditor {...props} />
            <MobileAppOffer chatTransfer={chatTransfer} />
          </>
        )}
      </FieldList>
    </CollapsibleMessageRow>
  );
}
