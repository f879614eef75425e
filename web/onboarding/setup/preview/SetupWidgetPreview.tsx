/*
 * Renders the widget with the shared settings and also passes the look and the agent on through
 * the preview's controls. Nothing is sent before the controls report `isInitialized`; from then on
 * a changed setting is sent by its own effect, so a new colour doesn't send the name again.
 */
import { useEffect } from "react";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { WidgetPreview } from "@/widget/preview/WidgetPreview";
import { PANEL_PREVIEW_SIZE, WidgetPreviewScaler } from "@/widget/preview/WidgetPreviewScaler";
import { useWidgetPreviewConfig } from "./WidgetPreviewConfigProvider";

/** The customer's chat widget as the wizard has set it so far. */
export function SetupWidgetPreview() {
  const { config } = useWidgetPreviewConfig();
  const { themeVariant, primaryColor, agentName, agentAvatar } = config;
  const { isInitialized, changeThemeVariant, changePrimaryColor, changeAgentName, changeAgentAvatar } =
    useWidgetPreviewControls();

  useEffect(() => {
    if (isInitialized) changeThemeVariant(themeVariant);
  }, [isInitialized, themeVariant, changeThemeVariant]);
  useEffect(() => {
    if (isInitialized) changePrimaryColor(primaryColor);
  }, [isInitialized, primaryColor, changePrimaryColor]);
  // The name and the avatar can be absent. An undefined or empty value is skipped, so the control
  // isn't called with it.
  useEffect(() => {
    if (isInitialized && agentName) changeAgentName(agentName);
  }, [isInitialized, agentName, changeAgentName]);
  useEffect(() => {
    if (isInitialized && agentAvatar) changeAgentAvatar(agentAvatar);
  }, [isInitialized, agentAvatar, changeAgentAvatar]);

  return (
    <WidgetPreviewScaler>
      <WidgetPreview
        {...config}
        size={PANEL_PREVIEW_SIZE}
        hideTrademark
        hideMinimizeButton
        hideMeatballsMenu
        hideEmojiPicker
        enableFileSharing
      />
    </WidgetPreviewScaler>
  );
}
