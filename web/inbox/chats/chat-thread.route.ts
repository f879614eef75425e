export { ChatsErrorBoundary as ErrorBoundary } from "./errors/ChatsErrorBoundary";
export { ChatThreadScreen as default } from "./thread/ChatThreadScreen";
export { chatThreadLoader as clientLoader } from "./thread/chat-thread-loader";
