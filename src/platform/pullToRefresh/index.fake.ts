import { createElement } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefresh as Contract } from './contract';

/** Also passes on the list, which becomes its child. */
export const PullToRefresh: Contract = (props) => createElement(RefreshControl, props);
