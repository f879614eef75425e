import { isEqual } from "es-toolkit";
import { useEffect, useLayoutEffect } from "react";
import {
  type ActivePreview,
  type AssetPreview,
  type ChannelsPreview,
  type IntentOverviewPreview,
  type ReplyIdentityPreview,
  useSetupStore,
} from "../setup-store";
import type { PreviewMessage } from "./conversation-player";
import type { WidgetPreviewConfig } from "./preview-config";
import { useWidgetPreviewMessages } from "./use-widget-preview-messages";
import { useWidgetPreviewConfig } from "./WidgetPreviewConfigProvider";

type AssetPreviewProps = Pick<AssetPreview, "type" | "src"> & Partial<AssetPreview>;

interface WidgetPreviewProps {
  type: "widget";
  /** Played when the widget is ready. Keep the identity of the list, or name it with `messagesId`. */
  messages?: readonly PreviewMessage[];
  messagesId?: string;
  /** Applied whenever it is another object. */
  config?: Partial<WidgetPreviewConfig>;
}

type SetupPreviewProps =
  AssetPreviewProps | WidgetPreviewProps | ChannelsPreview | IntentOverviewPreview | ReplyIdentityPreview;

const ASSET_DEFAULTS = {
  element: "image",
  width: 486,
  height: 640,
  noPadding: false,
  noRadius: false,
  anchorBottom: false,
  variant: "full",
} satisfies Partial<AssetPreview>;

const WIDGET_PREVIEW: ActivePreview = { type: "widget", pillText: "Website widget preview" };

function useActivePreview(preview: ActivePreview): void {
  // Without dependencies, because steps describe their preview anew in each render.
  useLayoutEffect(() => {
    const { activePreview, setActivePreview } = useSetupStore.getState();
    if (!isEqual(activePreview, preview)) setActivePreview(preview);
  });
  useLayoutEffect(() => () => useSetupStore.getState().setActivePreview(null), []);
}

function DeclaredPreview({ preview }: { preview: ActivePreview }) {
  useActivePreview(preview);
  return null;
}

function DeclaredWidgetPreview({ messages, messagesId, config }: WidgetPreviewProps) {
  const { setConfig } = useWidgetPreviewConfig();
  const { setMessages, isReady } = useWidgetPreviewMessages();
  useActivePreview(WIDGET_PREVIEW);
  useEffect(() => {
    if (config) setConfig(config);
  }, [config, setConfig]);
  useEffect(() => {
    if (isReady && messages) setMessages(messages, { messagesId });
  }, [isReady, messages, messagesId, setMessages]);
  return null;
}

/** What a set-up step shows beside its form, for as long as this is rendered. Renders nothing in its place. */
export function SetupPreview(props: SetupPreviewProps) {
  if (props.type === "widget") return <DeclaredWidgetPreview {...props} />;
  return <DeclaredPreview preview={props.type === "asset" ? { ...ASSET_DEFAULTS, ...props } : props} />;
}
