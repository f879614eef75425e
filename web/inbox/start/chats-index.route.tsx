import { Navigate, useLocation } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";

export default function ChatsIndexRedirect() {
  const { search } = useLocation();
  return <Navigate to={ALL_CHATS_PATH + search} replace />;
}
