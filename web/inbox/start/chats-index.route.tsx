/*
 * Redirects to all chats while rendering, and keeps the query string.
 */
import { useLocation } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { Redirect } from "@/routing/Redirect";

export default function ChatsIndexRedirect() {
  const { search } = useLocation();
  return <Redirect to={ALL_CHATS_PATH + search} />;
}
