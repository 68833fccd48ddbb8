import { NAVIGATION_BAR } from './layout.js';

// Native views that send events when they are mounted: screens, modals, safe areas.
export const views = ({ device, onMount, sendEvent }) => {
  const frame = { x: 0, y: 0, width: device.width, height: device.height };
  const metrics = { insets: { top: device.statusBar, right: 0, bottom: NAVIGATION_BAR, left: 0 }, frame };
  onMount.RNCSafeAreaProvider = (node) => sendEvent(node, 'topInsetsChange', metrics);
  onMount.RCTModalHostView = (node) => sendEvent(node, 'topShow', {});
  onMount.RNSScreen = (node) => {
    sendEvent(node, 'topWillAppear', {});
    sendEvent(node, 'topAppear', {});
  };
  return {
    modules: {
      RNSModule: {},
      RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: metrics }) },
      RNCWebViewModule: { isFileUploadSupported: async () => false, shouldStartLoadWithLockIdentifier: () => {} },
      RNSVGSvgViewModule: {},
      RNSVGRenderableModule: {},
    },
  };
};
