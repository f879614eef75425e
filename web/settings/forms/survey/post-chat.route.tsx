/*
 * Shows the builder for the post-chat form, with neither a header nor a privacy notice.
 */
import { FormType } from "@/services/configuration/forms/forms.types";
import { SurveyFormTab } from "./SurveyFormTab";

export default function PostChatForm() {
  return <SurveyFormTab formType={FormType.Postchat} description="Collect customer feedback after a chat ends." />;
}
