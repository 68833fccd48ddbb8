import { useSelector } from 'react-redux';
import { selectEntityName } from '@/rdx/provider/selectors';
import { MapSearchByAddressToggle } from './MapSearchByAddressToggle';
import { Username } from './Username';

/** Who is signed in, and what they prefer. */
export const ProfileDetails = () => (
  <>
    <Username username={useSelector(selectEntityName)} intlId={$tk.screens.Profile.unknownProvider} />
    <MapSearchByAddressToggle />
  </>
);
