import './startup';
import './watchOrdersWithoutScreen';
