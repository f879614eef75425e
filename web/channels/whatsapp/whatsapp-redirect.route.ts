/*
 * Forwards a deeper path to the channel app: the splat `a/b` becomes `whatsapp/a/b`, and an empty
 * one plain `whatsapp`.
 */
import { useParams } from "react-router";
import { useNativeWhatsAppRedirect } from "./use-native-whatsapp-redirect";

export default function WhatsAppChannelRedirect() {
  const { "*": rest } = useParams();
  useNativeWhatsAppRedirect({ to: rest ? `whatsapp/${rest}` : "whatsapp" });
  return null;
}
