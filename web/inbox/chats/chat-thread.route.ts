export { ChatsErrorBoundary as ErrorBoundary } from "./errors/ChatsErrorBoundary";
export { ChatThreadScreen as default } from "./thread/ChatThreadScreen";
export { chatThreadLoader as loader } from "./thread/chat-thread-loader";
