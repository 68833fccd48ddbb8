import './startup';
import '@/platform/abortedRequests';
import './watchOrdersWithoutScreen';
