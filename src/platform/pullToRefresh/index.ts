import { createElement } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefresh as Contract } from './contract';

/** `props` include the list: React Native passes it as the child. */
export const PullToRefresh: Contract = (props) => createElement(RefreshControl, props);
